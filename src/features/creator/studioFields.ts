import type { TextInput } from 'react-native'

/** The mounted inputs by their issue key, such as "metadata.title". */
const fields = new Map<string, TextInput>()

/** Adds an input under its issue key. Returns the function that removes it again. */
export function registerStudioField(key: string, input: TextInput): () => void {
  fields.set(key, input)
  return () => {
    if (fields.get(key) === input) fields.delete(key)
  }
}

export const isStudioFieldMounted = (key: string): boolean => fields.has(key)

export const focusStudioField = (key: string): void => fields.get(key)?.focus()
