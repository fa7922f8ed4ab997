import type { Caller } from '../hub'
import type { Area } from '../world'

export const gameGroup = (id: number) => `game ${id}`

function move({ groups }: Caller, join: number[] | null, leave: number[] | null) {
  for (const id of leave ?? []) groups.delete(gameGroup(id))
  for (const id of join ?? []) groups.add(gameGroup(id))
}

export const games = (): Area => ({
  hub: {
    Join: (caller, join: number, leave: number) => move(caller, join ? [join] : [], leave ? [leave] : []),
    MultiJoin: move,
    JoinComboBet: ({ groups }, join: boolean) => {
      if (join) groups.add('combo bet')
      else groups.delete('combo bet')
    },
    UpdateConnectionActiveTime: () => undefined,
  },
})
