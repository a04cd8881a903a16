import { useRoute } from 'expo-router'

/**
 * The parameters of the mounting page, each only when it comes once. Read from the route itself, since the
 * router's own hook decodes them a second time, which tears apart the addresses inside them.
 */
export function useRouteTexts() {
  const { params = {} } = useRoute()
  const text = (name: string) => {
    const value: unknown = Reflect.get(params, name)
    return typeof value === 'string' ? value : undefined
  }
  return {
    returnTo: text('returnTo'),
    token: text('token'),
    error: text('error'),
    provider: text('provider'),
  }
}

export type RouteTexts = ReturnType<typeof useRouteTexts>
