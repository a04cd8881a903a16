import { useRoute } from 'expo-router'

/**
 * The parameters of the mounting page. Read from the route itself, since the router's own hook decodes them a
 * second time, which tears apart the addresses inside them. Of one that comes repeatedly the first counts.
 */
export function useRouteTexts() {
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
