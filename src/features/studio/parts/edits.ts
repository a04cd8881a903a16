/** By the key of its field, what is wrong. */
export type Issues = Readonly<Partial<Record<string, string>>>

/**
 * How a form changes a record that it does not own. The change is made on the record as it is then: two fields may
 * report in the same moment.
 */
export type Edit<Value> = (change: (value: Value) => Value) => void
