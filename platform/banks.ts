/*
 * Keeps the table of banks by code and gives their logos in two ways: as the path of a file for
 * banks that have one, or as a drawn SVG that shows the bank's name.
 */
import { reply } from './http'

/** The banks whose cards can be bound, by their codes; hot ones are offered first. */
export const banks: Record<string, { name: string; isHot?: boolean; hasLogo?: boolean }> = {
  ICBC: { name: '工商银行', isHot: true, hasLogo: true },
  CCB: { name: '建设银行', isHot: true, hasLogo: true },
  ABC: { name: '农业银行', isHot: true },
  BOC: { name: '中国银行' },
  CMB: { name: '招商银行' },
  BCM: { name: '交通银行' },
  PSBC: { name: '邮政储蓄银行' },
  HZURCB: { name: '杭州联合农村商业银行' },
}

/**
 * Gives undefined for an unknown code as well as for a bank without a logo file, so callers must
 * handle both.
 */
export const bankLogo = (code: string) => (banks[code]?.hasLogo ? `/files/banks/${code}.svg` : undefined)

export function drawBankLogo(code = '') {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 98 30" width="98" height="30">
<rect x="1" y="3" width="24" height="24" rx="7" fill="#59627a"/>
<path d="M7 12l6-4 6 4zM8.5 14v5M13 14v5M17.5 14v5M7 21.5h12" fill="none" stroke="#fff" stroke-width="1.5"/>
<text x="32" y="21" font-family="sans-serif" font-size="16" font-weight="600" fill="#161a2b">${banks[code]?.name}</text></svg>`
  return reply(200, drawing, 'image/svg+xml')
}
