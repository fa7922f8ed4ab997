interface Numerals {
  digits: string
  places: string[]
}

// the zero is the white circle U+25CB
const lower: Numerals = { digits: '○一二三四五六七八九', places: ['', '十', '百', '千'] }
const upper: Numerals = { digits: '零壹贰參肆伍陆柒捌玖', places: ['', '拾', '佰', '仟'] }
const units = ['', '万', '亿', '兆', '京', '垓', '秭', '穰', '沟', '澗', '正', '载', '极']

/** Writes up to four digits. Of several zeros in a row only the last is written, and none at the end. */
function writeGroup(group: string, { digits, places }: Numerals) {
  return [...group]
    .map((digit, i) => {
      const place = places[group.length - 1 - i]
      if (digit !== '0') return digits.charAt(Number(digit)) + place
      const next = group.charAt(i + 1)
      return next && next !== '0' ? digits.charAt(0) : ''
    })
    .join('')
}

function write(value: number | string, numerals: Numerals) {
  const [, sign = '', digits = ''] = /^(-?)0*(\d+)$/.exec(String(value)) ?? []
  if (digits === '0') return numerals.digits.charAt(0)
  const groups = digits.match(/\d{1,4}(?=(\d{4})*$)/g) ?? []
  const written = groups.map((group, i) => {
    const words = writeGroup(group, numerals)
    return words && words + units[groups.length - 1 - i]
  })
  return sign + written.join('')
}

/** A whole number in everyday characters, with 10 as 一十. Returns an empty text for anything else. */
export function GetLowerChineseString(value: number | string) {
  return write(value, lower)
}

/** The same in the characters used on cheques. Only wide screens use it. */
export function GetUpperChineseString(value: number | string) {
  return write(value, upper)
}
