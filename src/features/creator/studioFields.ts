import type { TextInput } from 'react-native'

/** The inputs on screen by the key of the issue that each of them would show. */
const fields = new Map<string, TextInput>()

/** Makes an input known under its key; the answer takes away this one alone. */
export function registerStudioField(key: string, input: TextInput): () => void {
  fields.set(key, input)
  return () => {
    if (fields.get(key) === input) fields.delete(key)
  }
}

export const isStudioField = (key: string): boolean => fields.has(key)

/** Puts the cursor into the field that an issue concerns, if it is on screen. */
export const focusStudioField = (key: string): void => fields.get(key)?.focus()
