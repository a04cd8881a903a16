import { useLayoutEffect, useState } from 'react'
import { createStore } from '@/rules/createStore'

/**
 * Returns a function that never changes and calls the latest `callback`, so that rows that receive it don't
 * render again.
 */
export function useStableFunction<Given extends unknown[], Result>(callback: (...given: Given) => Result) {
  const [latest] = useState(() => createStore({ callback }))
  useLayoutEffect(() => latest.set({ callback }), [latest, callback])
  return (...given: Given) => latest.get().callback(...given)
}
