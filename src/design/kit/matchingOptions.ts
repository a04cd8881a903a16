export interface KSelectOption {
  value: string
  label: string
  /** A second line, such as a date or a price. */
  detail?: string
  /** Shown, and not to be chosen. */
  disabled?: boolean
}

/** Full-width letters and capitals count as the plain ones. */
const plain = (text: string) => text.normalize('NFKC').toLocaleLowerCase()

/** The options whose label and detail contain the query; all of them while there is none. */
export function matchingOptions(options: readonly KSelectOption[], query: string): readonly KSelectOption[] {
  const wanted = plain(query.trim())
  if (!wanted) return options
  return options.filter(({ label, detail = '' }) => plain(`${label} ${detail}`).includes(wanted))
}
