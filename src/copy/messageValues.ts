export type MessageValue = string | number

export type MessageValues = Readonly<Record<string, MessageValue>>

/** Returns the value of a placeholder. Inherited properties such as `constructor` do not count. */
export function messageValueOf(values: MessageValues, name: string, key: string): MessageValue {
  const value = Object.hasOwn(values, name) ? values[name] : undefined
  if (value === undefined) throw new Error(`Missing message value: ${key}.${name}`)
  return value
}

/** The names of the values that a text needs: its placeholders and the counts of its plural blocks. */
export type PlaceholderNames<Text extends string> = Text extends `${string}{${infer Inside}`
  ? Inside extends `${infer Name}}${infer Rest}`
    ? Name extends `${infer Count}, plural,${string}`
      ? Count | (Inside extends `${string}, plural,${infer Branches}` ? NamesInBranches<Branches> : never)
      : Name | PlaceholderNames<Rest>
    : never
  : never

type NamesInBranches<Text extends string> = Text extends `${infer Selector}{${infer Wording}`
  ? Selector extends `${string}}${string}`
    ? PlaceholderNames<Text>
    : NamesInWording<Wording>
  : never

type NamesInWording<Text extends string> = Text extends `${infer Before}}${infer Rest}`
  ? Before extends `${string}{${infer Name}`
    ? Name | NamesInWording<Rest>
    : NamesInBranches<Rest>
  : never
