/*
 * Builds the play for one ball from ready-made cells, with a single table that shares the tab's
 * title; position 3 gets the id `Input_Pos3`.
 */
import type { InputPlaySpec } from '../model/inputPlay'
import { ballName } from '../model/positions'
import type { PlayCell } from '../model/spec'

/** A tab with all bets on one ball. */
export function ballPlay(
  position: number,
  columns: number,
  rows: readonly (readonly PlayCell[])[],
): InputPlaySpec {
  const title = ballName(position)
  return {
    name: title,
    betTypeId: `Input_Pos${position}`,
    tables: [{ title, templete: 'input_right', face: 'ball', columns, rows }],
  }
}
