import { useRoute } from 'expo-router'

/**
 * Returns the URL parameters of the page. For a repeated parameter, returns its first value.
 * `useLocalSearchParams` is not used, because it decodes the parameters twice, which breaks URLs inside them.
 */
export function useRouteParameters() {
  const { params = {} } = useRoute()
  const text = (name: string) => {
    const [value]: unknown[] = [Reflect.get(params, name)].flat()
    return typeof value === 'string' ? value : undefined
  }
  return {
    returnTo: text('returnTo'),
    token: text('token'),
    error: text('error'),
    provider: text('provider'),
  }
}
