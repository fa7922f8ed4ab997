/*
 * Seeds the chat of a world with one group, a notice for two accounts and a short conversation.
 * The group has to be made first, because some of the messages find it by its name.
 */
import type { World } from '../world'

const said: [who: string, to: string, text: string][] = [
  ['river2024', 'agentone', '提现到账了，谢谢！'],
  ['playerone', 'agentone', '阿澜，昨天的计划中了'],
  ['playerone', 'agentone', '今晚还有新的吗？走势 www.star.example'],
  ['agentone', '星河小组', '今晚八点一起看开奖'],
  ['river2024', '星河小组', '收到，准时来'],
]

/** Fills the chat with some messages between the test accounts. */
export function talkBefore({ players, chatRooms }: World) {
  const { group } = chatRooms.addGroup('agentone', ['playerone', 'taishan01', 'river2024'], '星河小组')
  group.announcement = '今晚八点一起看开奖，请勿刷屏\n红包每人一份，抢到的记得说声谢谢'
  for (const userName of ['agentone', 'playerone']) {
    const player = players.find(userName)
    // The first room listed for a player is taken as the one for notices, so this relies on the
    // order in which `of` returns rooms.
    const [notices] = player ? chatRooms.of(player) : []
    if (notices) chatRooms.say(notices, { userId: '', name: '活动' }, '签到满七天有礼，详见 www.star.example')
  }
  for (const [userName, to, text] of said) {
    const player = players.find(userName)
    // The room is looked up from the sender's side. An entry whose sender or room isn't found is
    // skipped without an error.
    const room = player && chatRooms.named(player, to)
    if (room) chatRooms.sayAs(player, room, text)
  }
}
