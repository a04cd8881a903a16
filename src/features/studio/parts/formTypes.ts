/** Error messages by issue key. */
export type IssueMessages = Readonly<Partial<Record<string, string>>>

/**
 * Updates a record, like React's `setState` with a function. `change` gets the latest record, so that edits
 * of two fields at once don't overwrite each other.
 */
export type RecordUpdater<Value> = (change: (value: Value) => Value) => void
