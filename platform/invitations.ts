import type { Points } from './returnPoints'

/** A link that opens accounts below an agent. */
interface Invitation {
  agent: string
  /** What a newcomer has to prove. */
  proof: 'Normal' | 'PhoneNumber' | 'SMSVerification'
  /** What the new player gets, if the agent has chosen it. */
  terms?: { isAgent: boolean; points: Points }
  /** Only the agent sees it. */
  note?: string
  isDisabled?: boolean
  /** How many accounts it has opened. */
  registered?: number
}

/** The ready links by their codes. */
export const invitations: Record<string, Invitation> = {
  XINGLAN: { agent: 'agentone', proof: 'Normal' },
  PHONE: { agent: 'agentone', proof: 'PhoneNumber' },
  SMS: { agent: 'agentone', proof: 'SMSVerification' },
}
