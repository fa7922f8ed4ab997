/** What the player has typed and not sent, by room. */
export const drafts = new Map<string, string>()
