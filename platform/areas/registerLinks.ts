/*
 * Lets agents create, list, annotate, switch and delete the links by which others register below
 * them. The links sit in the world's invitations under their codes, the same collection that
 * registration reads, so a change here takes effect there at once. Whoever edits a link must own
 * it, which `change` decides by the agent's user name.
 */
import { randomBytes } from 'node:crypto'
import type { Player } from '../players'
import type { Area, World } from '../world'

/** The links for registering below an agent. */
export function registerLinks({ invitations, returnPoints }: World): Area {
  // Newest first, since a map yields entries in the order of insertion. Setting an existing code
  // keeps its place, so editing a note does not move a link.
  const linksOf = ({ userName }: Player) =>
    [...invitations].filter(([, { agent }]) => agent === userName).reverse()

  /** Changes a link of the agent. Returns false if there is none with the code. */
  function change(agent: Player, code: string, changes: { note?: string; isDisabled?: boolean }) {
    const invitation = invitations.get(code)
    // One comparison covers both an unknown code, which gives undefined, and a link of another
    // agent.
    if (invitation?.agent !== agent.userName) return false
    invitations.set(code, { ...invitation, ...changes })
    return true
  }

  // Switching negates the present flag. Deleting calls `change` without changes purely for its
  // ownership check and removes the link only after a true answer.
  return {
    player: {
      'POST /api/RegisterLink/CreateInit': ({ player }) => ({
        state: true,
        playerLimit: returnPoints.newPlayerLimit(player),
      }),

      'POST /api/RegisterLink/Create': ({ player, json }) => {
        const form = json<{ IsAgent: boolean; Note: string }>()
        const points = returnPoints.accept(player, form)
        // Nothing is stored when the terms are not accepted.
        if (!points) return false
        // Four random bytes make a code of eight hex digits: 0a ff 00 1b becomes 0AFF001B. With
        // the proof 'Normal', registration asks for neither a phone number nor a text message.
        invitations.set(randomBytes(4).toString('hex').toUpperCase(), {
          agent: player.userName,
          proof: 'Normal',
          terms: { isAgent: form.IsAgent, points },
          note: form.Note,
        })
        return true
      },

      'POST /api/RegisterLink/ReportInit': () => ({ state: true }),

      'POST /api/RegisterLink/Search': ({ player, json }) => {
        const { Start, Length } = json<{ Start: number; Length: number }>()
        const links = linksOf(player)
        // The total counts the links before paging: with 25 links, a start of 20 and a length of
        // 10, five rows come back and the total stays 25.
        return {
          data: links.slice(Start, Start + Length).map(([RegisterCode, link]) => ({
            RegisterCode,
            IsAgent: !!link.terms?.isAgent,
            ShiShiCai: link.terms?.points.ShiShiCai ?? 7,
            RegisterCount: link.registered ?? 0,
            IsDisabled: !!link.isDisabled,
            Note: link.note ?? '',
          })),
          recordsTotal: links.length,
        }
      },

      'POST /api/RegisterLink/EditNote': ({ player, json }) => {
        const { RegisterCode, Note } = json<{ RegisterCode: string; Note: string }>()
        return change(player, RegisterCode, { note: Note })
      },

      'POST /api/RegisterLink/Switch/:code': ({ player, path: { code = '' } }) => ({
        Result: change(player, code, { isDisabled: !invitations.get(code)?.isDisabled }),
      }),

      'POST /api/RegisterLink/Delete/:code': ({ player, path: { code = '' } }) =>
        change(player, code, {}) && invitations.delete(code),
    },
  }
}
