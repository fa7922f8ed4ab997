/*
 * Checks the links of the tab that a page belongs to, and that the tab 用户管理 is there for agents
 * only.
 */
import { expect, test } from 'vitest'
import { openUserInfo } from '@/testing/userInfo'
import { memberMenu } from './memberMenu'

const captions = (items: { caption: string }[]) => items.map(({ caption }) => caption)

// Without `isAgent`, `/Player` loses its whole tab, while `/BetRecord` loses just one link;
// `/Chat` is in no tab.
test.each([
  [true, '/Player', ['用户管理', '新增用户', '推广链接', '工资管理']],
  [false, '/Player', []],
  [true, '/BetRecord', ['盈亏报表', '投注记录', '追号记录', '帐变记录', '有效人数']],
  [false, '/BetRecord', ['盈亏报表', '投注记录', '追号记录', '帐变记录']],
  [true, '/Chat', []],
])('with isAgent %s the page %s has the links %j', (isAgent, path, links) => {
  const close = openUserInfo({
    isAgent,
    privileges: { dailyPayPermission: [], dailyPayCreationAllowed: true },
  })
  const menu = memberMenu(path)
  expect(captions(menu.links)).toEqual(links)
  expect(captions(menu.tabs).includes('用户管理')).toBe(isAgent)
  close()
})
