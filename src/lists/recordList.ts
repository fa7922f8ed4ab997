import type { Component, Ref, ShallowRef } from 'vue'
import type { Filter } from './search/filters'
import type { Detail } from './useDetail'

declare module 'vue' {
  interface ComponentCustomOptions {
    /** The headings and widths of the columns, for components that draw a row. */
    columns?: Readonly<Record<string, string>>
  }
}

type PropsOf<Drawn> = Drawn extends new (...args: never[]) => { $props: infer Props } ? Props : never

/** The component that draws a row, with its props for a record. */
export interface RowView<Row, Props = object> {
  component: Component
  props(row: Row): Props
}

export const drawnBy = <Row, Drawn extends Component>(
  component: Drawn,
  props: (row: Row) => PropsOf<Drawn>,
): RowView<Row, PropsOf<Drawn>> => ({ component, props })

/** Rows, how they are drawn, and what a tap on one opens. Most of them come from a search with further pages. */
export interface RecordTable<Row extends object = object> {
  records: Readonly<Ref<Row[]>>
  /** The field that identifies a row. */
  rowKey?: PropertyKey
  errMsg?: Ref<string>
  /** Whether the filters have changed since the search. The rows are then hidden, as they no longer match. */
  isOutdated?: Readonly<Ref<boolean>>
  searchLocked?: Ref<boolean>
  scrollSearch?(event: Event): unknown
  /** The width of the state column, if the states are longer than those of bets. */
  stateWidth?: string
  /** The estimated height of a row outside the screen, if it has more than two lines. */
  rowHeight?: string
  row: RowView<Row>
  /** Whether a tap opens the row; true for all rows by default. */
  canOpen?(row: Row): boolean
  open?(row: Row): unknown
  detail?: ShallowRef<Detail | undefined>
  closeDetail?(): void
  canceled?(record: object): void
}

/** A page of records with its header, filters and rows. */
export interface RecordList<Row extends object = object> extends RecordTable<Row> {
  errMsg: Ref<string>
  searchLocked: Ref<boolean>
  scrollSearch(event: Event): unknown
  title?: string
  /** Links to related pages, shown in the header instead of the title. */
  tabs?: readonly (readonly [text: string, path: string])[]
  filters(): readonly Filter[]
  searchButton?: string
  hasSearchIcon?: boolean
  /** Whether the search box is open. Only given when it covers the rows. */
  showSearchBox?: Ref<boolean>
  search(): unknown
}
