import { TokenVerifyResult } from '@/core/constants'
import type { Area, World } from '../world'

/** The login's token once it is issued. */
export const session = ({ players }: World): Area => ({
  player: {
    'GET /api/Token/Refresh': ({ token }) => players.refresh(token),
    'POST /api/Token/Logout': ({ player }) => players.end(player, TokenVerifyResult.BLACKLIST),
  },
})
