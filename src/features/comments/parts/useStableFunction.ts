import { useLayoutEffect, useState } from 'react'
import { createStore } from '@/rules/createStore'

/**
 * Returns a function that never changes and calls the latest `callback`, so that rows that receive it don't
 * render again.
 */
export function useStableFunction<Args extends unknown[], Result>(callback: (...args: Args) => Result) {
  const [latest] = useState(() => createStore({ callback }))
  useLayoutEffect(() => latest.set({ callback }), [latest, callback])
  return (...args: Args) => latest.get().callback(...args)
}
