/** A link that opens accounts below an agent. */
export interface Invitation {
  agent: string
  /** What a newcomer has to prove. */
  proof: 'Normal' | 'PhoneNumber' | 'SMSVerification'
}

/** The ready links by their codes. */
export const invitations: Record<string, Invitation> = {
  XINGLAN: { agent: 'agentone', proof: 'Normal' },
  PHONE: { agent: 'agentone', proof: 'PhoneNumber' },
  SMS: { agent: 'agentone', proof: 'SMSVerification' },
}
