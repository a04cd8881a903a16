export interface KSelectOption {
  value: string
  label: string
  /** A second line, such as a date or a price. */
  detail?: string
  /** True for an option that is shown but cannot be chosen. */
  disabled?: boolean
}

/** Converts full-width letters to normal ones, and capitals to lower case. */
const normalize = (text: string) => text.normalize('NFKC').toLocaleLowerCase()

/** Returns the options whose label or detail contains the query, or all of them without a query. */
export function matchingOptions(options: readonly KSelectOption[], query: string): readonly KSelectOption[] {
  const normalizedQuery = normalize(query.trim())
  if (!normalizedQuery) return options
  return options.filter(({ label, detail = '' }) => normalize(`${label} ${detail}`).includes(normalizedQuery))
}
