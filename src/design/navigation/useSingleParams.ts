import { useLocalSearchParams } from 'expo-router'

/** The parameters of the page's own address. One that is given twice counts for nothing. */
export function useSingleParams() {
  const given = Object.entries(useLocalSearchParams())
  return Object.fromEntries(given.filter(([, value]) => typeof value === 'string')) as Record<string, string>
}
