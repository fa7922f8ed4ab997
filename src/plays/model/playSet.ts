import { Play } from './play'
import { mergeAwards } from './prize'
import type { PlaySpec } from './spec'
import type {
  BetTypeConfig,
  BetTypeInfos,
  BetTypeMenuNode,
  BetTypeTable,
  BetTypeTextTable,
  PlayCode,
} from './types'

/** Creates the play of a menu leaf for those of its codes that the server lists. */
type PlayClass<P> = new (leaf: BetTypeMenuNode, codes: readonly PlayCode[]) => P

/** The plays of one kind in a lottery family, with the server's settings for one game. */
export interface PlaySet<P = Play> {
  /** The name under which the last chosen play is remembered. */
  readonly name: string
  readonly menu: readonly BetTypeMenuNode[]
  readonly betTypeDatas: BetTypeTable
  readonly betTypeInfos: BetTypeInfos
  /** The class of each play by its key. */
  readonly plays: Readonly<Record<string, PlayClass<P>>>
}

export type PlaySetClass<P = Play> = new (betTypeInfos: BetTypeInfos) => PlaySet<P>

export interface PlaySetSpec<Spec> {
  readonly name: string
  readonly config: BetTypeConfig
  readonly betTypeDatas: BetTypeTable
  readonly plays: Readonly<Record<string, Spec>>
}

/** Creates the play set of a family, with a class for each definition in `plays`. */
export function playSetClass<Spec, P>(
  { name, config, betTypeDatas, plays }: PlaySetSpec<Spec>,
  playClass: (spec: Spec, key: string) => PlayClass<P>,
): PlaySetClass<P> {
  const classes: Record<string, PlayClass<P>> = {}
  for (const [key, spec] of Object.entries(plays)) classes[key] = playClass(spec, key)
  return class implements PlaySet<P> {
    readonly name = name
    readonly menu = config.menu
    readonly betTypeDatas = betTypeDatas
    readonly plays = classes
    constructor(readonly betTypeInfos: BetTypeInfos) {}
  }
}

/** Defines a set of official plays. */
export function definePlaySet({ texts, ...family }: PlaySetSpec<PlaySpec> & { texts?: BetTypeTextTable }) {
  return playSetClass(
    family,
    (spec, key) =>
      class extends Play {
        constructor(leaf: BetTypeMenuNode, codes: readonly PlayCode[]) {
          super(spec, leaf, codes, family.config, texts?.[key])
        }
      },
  )
}

/** The codes that a menu leaf bets on, without those that the server doesn't list for the game. */
export function codesOf(
  { betTypeDatas, betTypeInfos }: Pick<PlaySet, 'betTypeDatas' | 'betTypeInfos'>,
  leaf: Pick<BetTypeMenuNode, 'betTypeId' | 'betTypes'>,
) {
  return (leaf.betTypes ?? [leaf.betTypeId ?? '']).flatMap((betTypeId): PlayCode[] => {
    const data = betTypeDatas[betTypeId]
    const info = data && betTypeInfos[data.code]
    if (!info) return []
    const { code, position, nStar } = data
    const { Name: name, State } = info
    return [{ betTypeId, code, position, nStar, name, closed: !State, awards: mergeAwards(data, info) }]
  })
}

/** Creates the play of a menu leaf, still without a board and prizes. */
export function createPlay<P>(set: PlaySet<P>, leaf: BetTypeMenuNode) {
  const PlayOfLeaf = set.plays[leaf.betTypeId ?? '']
  return PlayOfLeaf && new PlayOfLeaf(leaf, codesOf(set, leaf))
}
