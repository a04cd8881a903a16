import { useRootNavigationState } from 'expo-router'

interface Pages {
  index?: number
  routes: readonly { path?: string; state?: Pages }[]
}

function openPath({ routes, index = routes.length - 1 }: Pages): string | undefined {
  const openRoute = routes[index]
  return openRoute?.state ? openPath(openRoute.state) : openRoute?.path
}

/** Returns whether the app opens on its home page. `usePathname` is wrong on phones until a page renders. */
export function useOpensHome(): boolean {
  const path = openPath(useRootNavigationState())
  return path !== undefined && /^\/?(?:[?#]|$)/.test(path)
}
