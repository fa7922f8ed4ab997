import type { Component, Ref, ShallowRef } from 'vue'
import type { Filter } from './search/filters'
import type { Detail } from './useDetail'

declare module 'vue' {
  interface ComponentCustomOptions {
    /** Of a component that draws rows in columns: their heads, with their widths, in the order of its cells. */
    columns?: Readonly<Record<string, string>>
  }
}

type PropsOf<Drawn> = Drawn extends new (...args: never[]) => { $props: infer Props } ? Props : never

/** The component that draws a row, and what it gets of the record. */
export interface RowView<Row, Props = object> {
  component: Component
  props(row: Row): Props
}

export const drawnBy = <Row, Drawn extends Component>(
  component: Drawn,
  props: (row: Row) => PropsOf<Drawn>,
): RowView<Row, PropsOf<Drawn>> => ({ component, props })

/** Rows, how they read, and what a tap on one opens; most have been found by a search, which may go on. */
export interface RecordTable<Row extends object = object> {
  records: Readonly<Ref<Row[]>>
  /** The field that names a row. */
  rowKey?: PropertyKey
  errMsg?: Ref<string>
  /** The filters say something else than when the rows were searched: nobody should read them together. */
  isOutdated?: Readonly<Ref<boolean>>
  searchLocked?: Ref<boolean>
  scrollSearch?(event: Event): unknown
  /** The room for the state of a row, if it is longer than that of a bet. */
  stateWidth?: string
  /** The height of a row that has yet to be drawn, if it isn't that of two lines. */
  rowHeight?: string
  row: RowView<Row>
  /** Whether a tap on a row opens it; so do all unless the list says otherwise. */
  canOpen?(row: Row): boolean
  open?(row: Row): unknown
  detail?: ShallowRef<Detail | undefined>
  closeDetail?(): void
  canceled?(record: object): void
}

/** A page of records: the head, the search and its rows. */
export interface RecordList<Row extends object = object> extends RecordTable<Row> {
  errMsg: Ref<string>
  searchLocked: Ref<boolean>
  scrollSearch(event: Event): unknown
  title?: string
  /** The pages between which the head leads, in place of a title. */
  tabs?: readonly (readonly [text: string, path: string])[]
  filters(): readonly Filter[]
  searchButton?: string
  hasSearchIcon?: boolean
  /** Present when the search covers the list while it is open. */
  showSearchBox?: Ref<boolean>
  search(): unknown
}
