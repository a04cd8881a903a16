/** The English text behind each translated one that was shown, the latest where two look the same. */
const englishOf = new Map<string, string>()

export function rememberEnglish(shown: string, english: string): void {
  if (shown !== english) englishOf.set(shown, english)
}

/** The id of a control, the same whatever language its label is shown in. */
export const controlId = (label: string) =>
  (englishOf.get(label) ?? label)
    .toLowerCase()
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
