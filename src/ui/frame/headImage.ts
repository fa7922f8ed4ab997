import { postForm } from '@/core/server/request'

interface HeadImageReply {
  state: boolean
  HeadImage?: number | string | null
}

/** The number of the player's own head picture; undefined when the server has none. */
export async function loadHeadImage() {
  const path = '/api/AccountCenter/GetHeadImage'
  const reply = await postForm<HeadImageReply | null>(path)
  return reply?.state ? `${reply.HeadImage ?? ''}` : undefined
}
