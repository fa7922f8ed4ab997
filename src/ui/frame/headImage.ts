import { postForm } from '@/core/server/request'

interface HeadImageReply {
  state: boolean
  HeadImage?: number | string | null
}

/** Loads the number of the player's avatar; undefined if he has none. */
export async function loadHeadImage() {
  const path = '/api/AccountCenter/GetHeadImage'
  const reply = await postForm<HeadImageReply | null>(path)
  return reply?.state ? `${reply.HeadImage ?? ''}` : undefined
}
