/** The English text of each translated label. */
const englishLabels = new Map<string, string>()

export function rememberEnglishLabel(label: string, english: string): void {
  if (label !== english) englishLabels.set(label, english)
}

/** Returns a control's test id. It is made from the English label, so it is the same in every language. */
export const controlId = (label: string) =>
  (englishLabels.get(label) ?? label)
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
