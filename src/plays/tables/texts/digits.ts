import type { PositionGroup, ThreeDigitPositions } from '../../model/positions'
import type { BetTypeTextTable } from '../../model/types'
import { drawnAt, playText, winning } from './playText'

/** The words for the positions that a set of plays bets on. */
export interface Scope {
  /** The part of the play keys that names the positions. */
  readonly key: string
  /** The first step of the rule, before the numbers are picked. */
  readonly first?: string
  /** The names of the rows on boards with a row for each digit. */
  readonly rows: string
  readonly guessed: string
  /** The words before the number of bets, for plays that make as many at several places. */
  readonly each?: string
  /** The words for the digits that must match. */
  readonly target: string
  /** Writes a sample draw that contains these digits. */
  readonly draw: (digits: string) => string
}

export function scopeOf(places: string, { key, positions }: PositionGroup): Scope {
  const names = `${positions.map((position) => places[position - 1]).join('、')}位`
  const draw = (digits: string) => drawnAt(positions, [...digits], places.length).join('')
  return { key, rows: names, guessed: names, target: names, draw }
}

/** The scope of plays that bet one selection on several groups. */
export function jointScope(
  places: string,
  { key }: PositionGroup,
  ...groups: [PositionGroup, ...PositionGroup[]]
): Scope {
  const guessed = groups.map((group) => group.name).join('、')
  const { draw } = scopeOf(places, groups[0])
  return { key, rows: '每排', guessed, each: '各', target: `${guessed}任意一组`, draw }
}

/** The scope of plays whose positions the player ticks. A selection is bet on every `count` of them. */
export function chosenScope(places: string, count: number): Scope {
  return {
    key: `${count}Star`,
    first: `勾选至少${count}个位置，`,
    rows: '每排',
    guessed: `每${count}个勾选位置`,
    each: '各',
    target: `任意${count}个勾选位置`,
    draw: (digits) => digits.padStart(places.length, '*'),
  }
}

/** Explains what to pick, and how many bets a selection or each `unit` of it makes. */
export function rule({ first = '', each = '' }: Scope, pick: string, bets: number, unit = '') {
  return `${first}${pick}，${unit}${each}组成${bets}注。`
}

const list = (digits: string) => [...digits].join('、')
const sumOf = (digits: string) => [...digits].reduce((sum, digit) => sum + Number(digit), 0)
/** Returns the digits in a different order. */
const backwards = (digits: string) => [...digits].reverse().join('')
const notAlike = (n: number) => (n === 2 ? '2个号码不同' : `${n}个号码不全相同`)

const samplesOf = (n: number) =>
  ['12345', '23456', '88767', '33021', '98897'].map((digits) => digits.slice(0, n)).join(' ')

export function direct(scope: Scope, digits: string) {
  const { rows, guessed, target, draw } = scope
  return playText(
    rule(scope, `从${rows}各选1个号码${rows === guessed ? '' : `，按顺序猜${guessed}`}`, 1),
    winning([...digits].join(','), draw(digits)),
    `${target}的开奖号码与所选号码逐位相同，即中奖。`,
  )
}

export function typedDirect(scope: Scope, digits: string) {
  const { guessed, target, draw } = scope
  return playText(
    rule(scope, `输入${digits.length}位数字，按顺序猜${guessed}`, 1),
    winning(digits, draw(digits)),
    `${target}的开奖号码与投注号码逐位相同，即中奖。`,
    samplesOf(digits.length),
  )
}

/** Plays that also bet on a number without its first digits. */
export function combination(scope: Scope, digits: string) {
  const { rows, target, draw } = scope
  const n = digits.length
  return playText(
    rule(scope, `从${rows}各选1个号码，分别猜${scope.each ? `${scope.guessed}的` : ''}末1位至末${n}位`, n),
    winning([...digits].join(','), `${draw(digits)}，中${n}注`),
    `${target}的开奖号码从末位起与所选号码连续相同：相同1位中1注，每多1位多中1注。`,
  )
}

export function directSum(scope: Scope, digits: string) {
  const { guessed, target, draw } = scope
  return playText(
    rule(scope, `从0至${9 * digits.length}中选择和值，猜${guessed}号码之和`, 1, '每种排列'),
    winning(`和值${sumOf(digits)}`, draw(digits)),
    `${target}的开奖号码之和等于所选和值，即中奖。`,
  )
}

export function groupSum(scope: Scope, digits: string) {
  const { guessed, target, draw } = scope
  return playText(
    rule(scope, `从1至${9 * digits.length - 1}中选择和值，猜${guessed}号码之和`, 1, '每种组合'),
    winning(`和值${sumOf(digits)}`, draw(digits)),
    `${target}的开奖号码之和等于所选和值，且${notAlike(digits.length)}，即中奖。`,
  )
}

/** Plays on the difference between the highest and the lowest digit. Those in `digits` must be sorted. */
export function span(scope: Scope, digits: string) {
  const { guessed, target, draw } = scope
  return playText(
    rule(scope, `从0至9中选择跨度，猜${guessed}最大与最小号码之差`, 1, '每种排列'),
    winning(`跨度${Number(digits.slice(-1)) - Number(digits[0])}`, draw(digits)),
    `${target}的开奖号码中最大与最小号码之差等于所选跨度，即中奖。`,
  )
}

/** Plays on all groups that contain one digit. */
export function banker(scope: Scope, digits: string) {
  const { guessed, target, draw } = scope
  return playText(
    rule(scope, `选择1个包胆号码，猜${guessed}开出该号码`, digits.length === 2 ? 9 : 54),
    winning(`包胆${digits[0]}`, draw(digits)),
    `${target}的开奖号码包含包胆号码，且${notAlike(digits.length)}，即中奖。`,
  )
}

const repeats = ['', '单号', '二重号', '三重号', '四重号']

/** Plays on digits in any order. `parts` lists how often they occur: [2, '8'], [1, '06'] is 8806. */
export function group(scope: Scope, ...parts: readonly [times: number, digits: string][]) {
  const { guessed, target, draw } = scope
  const allDifferent = parts.every(([times]) => times === 1)
  const shape = parts
    .map(([times, digits]) => `${digits.length}个${allDifferent ? '不同号码' : repeats[times]}`)
    .join('和')
  const pick = parts.map(([times, digits]) => `${allDifferent ? '' : repeats[times]}${list(digits)}`)
  const drawn = parts.map(([times, digits]) => digits.repeat(times)).join('')
  return playText(
    rule(scope, `选择${shape}，不限顺序猜${guessed}`, 1),
    winning(pick.join('，'), draw(backwards(drawn))),
    `${target}的开奖号码由所选的${shape}组成，顺序不限，即中奖。`,
  )
}

function typedGroup(scope: Scope, kind: string, digits: string, samples: string) {
  const { guessed, target, draw } = scope
  return playText(
    rule(scope, `输入${digits.length}位数字（${kind}），不限顺序猜${guessed}`, 1),
    winning(digits, draw(backwards(digits))),
    `${target}的开奖号码与投注号码相同，顺序不限，即中奖。`,
    samples,
  )
}

export const typedGroup2 = (scope: Scope) => typedGroup(scope, '各不相同', '34', '12 23 87 30 98')
export const typedGroup3 = (scope: Scope) => typedGroup(scope, '2个相同', '188', '122 233 887 330 988')
export const typedGroup6 = (scope: Scope) => typedGroup(scope, '各不相同', '345', '123 234 876 302 985')
export const typedMix = (scope: Scope) => typedGroup(scope, '不全相同', '188', '123 233 876 330 985')

/** Plays on two digits, one of which is drawn twice. */
export function group3(scope: Scope) {
  const { guessed, target, draw } = scope
  return playText(
    rule(scope, `选择2个号码，猜${guessed}开出其中1个两次、另1个一次`, 2),
    winning('1、8', draw('818')),
    `${target}的开奖号码由所选的2个号码组成，其中1个出现两次，即中奖。`,
  )
}

/** Plays on digits that must all be drawn, at any position. */
export function anywhere(scope: Scope, digits: string) {
  const { guessed, target, draw } = scope
  return playText(
    rule(
      scope,
      `选择${digits.length}个号码，猜${guessed}开出${digits.length > 1 ? '全部这些' : '该'}号码`,
      1,
    ),
    winning(list(digits), draw(digits)),
    `${target}的开奖号码包含该注的全部号码，即中奖。`,
  )
}

const twoSides = '大为5至9，小为0至4，单为奇数，双为偶数。'

export function bigSmallOddEven(scope: Scope, count: 2 | 3) {
  const { rows, target, draw } = scope
  return playText(
    rule(scope, `从${rows}各选大、小、单、双中的1种`, 1),
    winning(count === 2 ? '大,双' : '大,双,单', draw('703'.slice(0, count))),
    `${target}的开奖号码逐位符合所选形态，即中奖。${twoSides}`,
  )
}

export function freeTwoSides({ rows, draw }: Scope) {
  return playText(
    `选择${rows}的大、小、单或双，每个选项为1注。`,
    winning(`${rows[0]}位大`, draw('7')),
    `该位的开奖号码符合所选形态，即中奖。${twoSides}`,
  )
}

export function guess({ guessed, target, draw }: Scope) {
  return playText(
    `选择号码，猜${guessed}开出该号码，每个号码为1注。`,
    winning('3', draw('3')),
    `${target}的开奖号码包含所选号码，即中奖。`,
  )
}

export function guessNot({ guessed, target, draw }: Scope) {
  return playText(
    `选择号码，猜${guessed}不开出该号码，每个号码为1注。`,
    winning('3', draw('01245')),
    `${target}的开奖号码不包含所选号码，即中奖。`,
  )
}

/** Plays on digits at `count` or more positions of the player's choice. */
export function anyRows(places: string, count: number) {
  const positions = [1, 3, 4, 2].slice(0, count).sort()
  const digits = [...'3456'].slice(0, count)
  const pick = positions.map((position, i) => `${places[position - 1]}位${digits[i]}`)
  return playText(
    `从${list(places)}位中至少${count}位各选1个号码，每${count}位组成1注。`,
    winning(pick.join('，'), drawnAt(positions, digits, places.length).join('')),
    `任意${count}位的开奖号码与该位所选号码相同，即中奖。`,
  )
}

export function fixedDigit(places: string) {
  return playText(
    `从${list(places)}位中任意选择号码，每个号码为1注。`,
    winning(`${places[0]}位3`, '3'.padEnd(places.length, '*')),
    '该位的开奖号码与所选号码相同，即中奖。',
  )
}

/** The three-star plays that all families of digits have. */
export function threeStarTexts(scope: Scope): BetTypeTextTable {
  const { key } = scope
  return {
    [`NumberPositionMatchFor${key}Double`]: direct(scope, '345'),
    [`NumberPositionMatchFor${key}Single`]: typedDirect(scope, '345'),
    [`NumberPositionMatchFor${key}Sum`]: directSum(scope, '345'),
    [`NumberMatchFor${key}C3Double`]: group3(scope),
    [`NumberMatchFor${key}C3Single`]: typedGroup3(scope),
    [`NumberMatchFor${key}C6Double`]: group(scope, [1, '345']),
    [`NumberMatchFor${key}C6Single`]: typedGroup6(scope),
    [`NumberMatchFor${key}Mix`]: typedMix(scope),
    [`NumberMatchFor${key}Sum`]: groupSum(scope, '345'),
  }
}

/** The two-star plays that all families of digits have. */
export function twoStarTexts(scope: Scope): BetTypeTextTable {
  const { key } = scope
  return {
    [`NumberPositionMatchFor${key}Double`]: direct(scope, '34'),
    [`NumberPositionMatchFor${key}Single`]: typedDirect(scope, '34'),
    [`NumberMatchFor${key}Double`]: group(scope, [1, '34']),
    [`NumberMatchFor${key}Single`]: typedGroup2(scope),
  }
}

/** The plays that FuCai3D and P3P5 share, each with its own positions. */
export function threeDigitTexts(
  places: string,
  groups: ThreeDigitPositions,
  ending: '' | 'ForP5',
): BetTypeTextTable {
  const three = scopeOf(places, groups.three)
  const frontTwo = scopeOf(places, groups.frontTwo)
  const backTwo = scopeOf(places, groups.backTwo)
  return {
    ...threeStarTexts(three),
    ...twoStarTexts(frontTwo),
    ...twoStarTexts(backTwo),
    [`NumberPositionMatchFor${groups.all.key}`]: fixedDigit(places),
    [`ArbitraryPositionFor${three.key}D1`]: anywhere(three, '3'),
    [`ArbitraryPositionFor${three.key}D2`]: anywhere(three, '35'),
    [`OddEvenFor${frontTwo.key}`]: bigSmallOddEven(frontTwo, 2),
    [`OddEvenFor${backTwo.key}`]: bigSmallOddEven(backTwo, 2),
    [`GuessMatchNumber${ending}`]: guess(three),
    [`GuessNotMatchNumber${ending}`]: guessNot(three),
    [`ZiYouShuangMian${ending}`]: freeTwoSides(three),
  }
}
