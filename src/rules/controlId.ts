/** The English text of each translated label. */
const englishOf = new Map<string, string>()

export function rememberEnglishLabel(shown: string, english: string): void {
  if (shown !== english) englishOf.set(shown, english)
}

/** Returns a control's test id. It is made from the English label, so it is the same in every language. */
export const controlId = (label: string) =>
  (englishOf.get(label) ?? label)
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
