import { useLocalSearchParams } from 'expo-router'

/** Returns the parameters in the page's own URL. A parameter that is given twice is left out. */
export function useSingleParams() {
  const entries = Object.entries(useLocalSearchParams())
  return Object.fromEntries(entries.filter(([, value]) => typeof value === 'string')) as Record<
    string,
    string
  >
}
