import { useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

const cover = createStore(0)

/** Says how much of the window's foot lies under something that floats over every page; 0 once it has gone. */
export const coverFoot = cover.set

/** Pages keep so much free below their content, so that all of it can be scrolled out from under there. */
export const useFootCover = () => useSyncExternalStore(cover.subscribe, cover.get, cover.get)
