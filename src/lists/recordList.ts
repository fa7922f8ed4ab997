import type { Component, Ref, ShallowRef } from 'vue'
import type { Filter } from './search/filters'
import type { Detail } from './useDetail'

/** The rows that a search has found, how they read, and what a tap on one opens. */
export interface RecordTable {
  records: ShallowRef<object[]>
  /** The field that names a row. */
  rowKey?: PropertyKey
  errMsg: Ref<string>
  searchLocked: Ref<boolean>
  scrollSearch(event: Event): unknown
  /** Over the columns of the rows. */
  head?: readonly string[]
  /** The widths of the columns, if they are not those of a bet. */
  columns?: string
  /** The room for the state of a row, if it is longer than that of a bet. */
  stateWidth?: string
  /** Draws a row out of its cells. */
  row: Component
  cells(row: object): unknown
  /** Whether a tap on a row opens it; so do all unless the list says otherwise. */
  canOpen?(row: object): boolean
  open?(row: object): unknown
  detail?: ShallowRef<Detail | undefined>
  closeDetail?(): void
  canceled?(record: object): void
}

/** A page of records: the head, the search and its rows. */
export interface RecordList extends RecordTable {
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
