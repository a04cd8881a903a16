import { useLayoutEffect, useState } from 'react'
import { createStore } from '@/rules/createStore'

/**
 * Returns a function that never changes and calls the latest `does`, so that rows that receive it don't
 * render again.
 */
export function useStableFunction<Given extends unknown[], Result>(does: (...given: Given) => Result) {
  const [latest] = useState(() => createStore({ does }))
  useLayoutEffect(() => latest.set({ does }), [latest, does])
  return (...given: Given) => latest.get().does(...given)
}
