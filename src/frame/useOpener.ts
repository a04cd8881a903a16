import { useSyncExternalStore } from 'react'
import { openerPath } from '@/rules/shell/upMove'
import { useStackNavigator } from './up/useStackNavigator'

/** Returns the path of the page below this one, or null. */
export function useOpener(): string | null {
  const stack = useStackNavigator()
  return useSyncExternalStore(
    listener => stack()?.navigation.addListener('state', listener) ?? (() => {}),
    () => openerPath(stack()?.state),
  )
}
