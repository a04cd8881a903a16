/** Error messages by issue key. */
export type IssueMessages = Readonly<Partial<Record<string, string>>>

/**
 * Changes a record that the caller owns. `change` receives the latest record, as two fields may change at
 * once.
 */
export type RecordUpdater<Value> = (change: (value: Value) => Value) => void
