import type { Points } from './returnPoints'

/** A link that opens accounts below an agent. */
interface Invitation {
  agent: string
  /** What a newcomer has to prove. */
  proof: 'Normal' | 'PhoneNumber' | 'SMSVerification'
  /** What he gets, where the agent has chosen it. */
  terms?: { isAgent: boolean; points: Points }
  /** For the agent alone. */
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
