import { askServer } from '../../askServer'
import { NO_TEMPLATE } from './templates'

/** Members whose pay comes from one template. */
export interface PayGroup {
  ID: number
  Name: string
  TemplateID: number
  Members: readonly string[]
}

export interface PayGroups {
  GroupDetail: PayGroup[]
  /** The agents who can join a group. */
  AgentMembers: string[]
}

const FEWEST_TABS = 3

export const newGroup = (place = 1): PayGroup => ({
  ID: -place,
  Name: '',
  TemplateID: NO_TEMPLATE,
  Members: [],
})

/** The server may leave out empty lists. */
interface GroupsReply {
  GroupDetail?: (Omit<PayGroup, 'Members'> & { Members?: string[] | null })[] | null
  AgentMembers?: string[] | null
}

export async function askGroups(): Promise<PayGroups> {
  const { GroupDetail, AgentMembers } = await askServer<GroupsReply>('/api/DailyPayGroup/GetGroups')
  const groups = (GroupDetail ?? []).map((group) => ({ ...group, Members: group.Members ?? [] }))
  const free = Math.max(0, FEWEST_TABS - groups.length)
  return {
    AgentMembers: AgentMembers ?? [],
    GroupDetail: [...groups, ...Array.from({ length: free }, (_, i) => newGroup(i + 1))],
  }
}

/** The names that contain a text. */
export function namesWith(names: readonly string[], text: string) {
  const wanted = text.toLowerCase()
  return names.filter((name) => name.toLowerCase().includes(wanted))
}
