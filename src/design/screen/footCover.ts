import { useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

/** What floats over every page near its foot, the lowest first: each stands on those before it. */
type Cover = 'measurement' | 'miniPlayer'

const covers = createStore<Record<Cover, number>>({ measurement: 0, miniPlayer: 0 })

/** Says how much of the window's foot lies under something that floats over every page; 0 once it has gone. */
export const coverFoot = (by: Cover, height: number) => covers.set({ ...covers.get(), [by]: height })

const coveredByAll = () => Math.max(...Object.values(covers.get()))
const coveredByMeasurement = () => covers.get().measurement

/** Pages keep so much free below their content, so that all of it can be scrolled out from under there. */
export const useFootCover = () => useSyncExternalStore(covers.subscribe, coveredByAll, coveredByAll)

/** Where the mini player has to stand. */
export const useMiniPlayerFoot = () =>
  useSyncExternalStore(covers.subscribe, coveredByMeasurement, coveredByMeasurement)
