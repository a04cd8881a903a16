import { useLocalSearchParams } from 'expo-router'

/** Returns the parameters of the page's own address. A parameter that is given twice is left out. */
export function useSingleParams() {
  const given = Object.entries(useLocalSearchParams())
  return Object.fromEntries(given.filter(([, value]) => typeof value === 'string')) as Record<string, string>
}
