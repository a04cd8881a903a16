import { useRootNavigationState } from 'expo-router'

interface Pages {
  index?: number
  routes: readonly { path?: string; state?: Pages }[]
}

function openPath({ routes, index = routes.length - 1 }: Pages): string | undefined {
  const open = routes[index]
  return open?.state ? openPath(open.state) : open?.path
}

/** Whether the app opens on its home page. On a phone `usePathname` says so of every link until a page is drawn. */
export function useOpensHome(): boolean {
  const path = openPath(useRootNavigationState())
  return path !== undefined && /^\/?(?:[?#]|$)/.test(path)
}
