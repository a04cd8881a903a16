import { useLayoutEffect, useState } from 'react'
import { createStore } from '@/rules/createStore'

/** One function for all drawings, which does what the latest one says: rows that are given it need not be drawn anew. */
export function useStableFunction<Given extends unknown[], Result>(does: (...given: Given) => Result) {
  const [latest] = useState(() => createStore({ does }))
  useLayoutEffect(() => latest.set({ does }), [latest, does])
  return (...given: Given) => latest.get().does(...given)
}
