/*
 * Maps four route names to two page components; the `kind` object handed to each decides whether
 * it deals with lottery dividends or those of outside games.
 */
import { pageByRoute } from '@/ui/pageByRoute'
import DividendManagement from './DividendManagement.vue'
import { lotteryContract } from './lotteryContract'
import MyContract from './MyContract.vue'
import { outsideGameContract } from './outsideGameContract'

export default pageByRoute({
  DividendManagement: [DividendManagement, { kind: lotteryContract }],
  DividendExternalGameManagement: [DividendManagement, { kind: outsideGameContract }],
  MyContract: [MyContract, { kind: lotteryContract }],
  MyContractExternalGame: [MyContract, { kind: outsideGameContract }],
})
