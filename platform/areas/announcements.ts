/*
 * Serves a fixed list of notices and remembers in memory which ones a player has read. The ID of a
 * notice is its place in the list plus one, and the marquee, the full list and the read marks all
 * count this way. Reordering or inserting notices therefore changes what a stored mark refers to.
 */
import { DAY } from '../clock'
import type { Player } from '../players'
import type { Area, World } from '../world'

/** The newest first; `days` counts back from today. */
const notices = [
  {
    title: '关于银行卡充值渠道升级的公告',
    days: 0,
    sticky: true,
    message:
      '尊敬的会员：\n为提升到账速度，银行卡充值渠道将于明日 06:00 至 08:00 升级。升级期间请改用虚拟币或网银在线充值，已提交的订单不受影响。',
  },
  {
    title: '幸运转盘本周加开',
    days: 1,
    sticky: true,
    message:
      '本周每日充值满100元，即可多得一次抽奖机会。<br><a href="#/Activity">查看全部优惠</a>\n<table><tr><th>当日充值</th><th>抽奖机会</th></tr><tr><td>100元</td><td>1次</td></tr><tr><td>500元</td><td>3次</td></tr></table>',
  },
  {
    title: '春节期间提现时间调整与客服值班安排说明',
    days: 1,
    message: '春节期间提现服务照常，<b>到账时间可能延长至2小时</b>。\n客服全天在线，感谢您的理解与支持。',
  },
  { title: '新增USDT-TRC20充值方式', days: 3, message: '充值页面已新增USDT-TRC20，手续费更低，到账更快。' },
  {
    title: '防诈骗提醒：请认准官方线路',
    days: 5,
    message: '客服不会向您索取密码或验证码。\n如收到可疑链接，请勿点击，并联系在线客服核实。',
  },
  { title: '系统例行维护通知', days: 8, message: '系统已于当日完成例行维护，各彩种恢复正常。' },
]

/** The operator's notices, and who has read them. */
export function announcements({ clock }: World): Area {
  // Keyed by the player object itself, so the marks are found again as long as requests bring the
  // same object.
  const read = new Map<Player, Set<number>>()
  const readBy = (player: Player) => read.get(player) ?? new Set()

  return {
    player: {
      'POST /api/Annoucement/GetMarquee/:newestFirst': () =>
        notices.slice(0, 3).map(({ title, sticky }, index) => ({
          ID: index + 1,
          MessageType: sticky ? '公告' : '通知',
          Title: title,
        })),

      'POST /api/Annoucement/GetListWithReadMark/:newestFirst': ({ player }) =>
        notices.map(({ title, days, sticky = false, message }, index) => {
          // Worked out at each request, so a notice with days 1 stays dated one day back however
          // long the program runs. Priority falls as the index grows: with six notices the first
          // gets 6 and the last 1.
          const day = new Date(clock.now() - days * DAY)
          return {
            ID: index + 1,
            Title: title,
            Message: message,
            CreateTime: day.toISOString(),
            CreateTimeStr: `${day.getFullYear()}年${day.getMonth() + 1}月${day.getDate()}日`,
            EndStatement: '星澜客服部',
            Sticky: sticky,
            Priority: notices.length - index,
            userRead: readBy(player).has(index + 1),
          }
        }),

      'POST /api/Annoucement/SetToRead/:id': ({ player, path }) => {
        // A player without marks gets a fresh set from readBy, which would be lost if it were not
        // stored here. Reading a notice twice adds nothing, so the unread count drops once.
        read.set(player, readBy(player).add(Number(path.id)))
        return true
      },

      'POST /api/Annoucement/GetUnreadAnnouncementCount': ({ player }) =>
        notices.length - readBy(player).size,
    },
  }
}
