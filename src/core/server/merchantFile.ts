import { store } from '../store'
import { apiUrl } from './line'

/** The address of a file that the operator keeps for its players; undefined until the operator is known. */
export function merchantFile(name: string) {
  const { merchantCode } = store.state.userinfo
  return merchantCode ? apiUrl(`/d/${merchantCode.toLowerCase()}/${name}`) : undefined
}
