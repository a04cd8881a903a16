import { useSyncExternalStore } from 'react'
import { openerPath } from '@/rules/shell/upMove'
import { useStack } from './up/useStack'

/** Returns the path of the page below this one, or null. */
export function useOpener(): string | null {
  const stack = useStack()
  return useSyncExternalStore(
    listener => stack()?.navigation.addListener('state', listener) ?? (() => {}),
    () => openerPath(stack()?.state),
  )
}
