import { useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

/** What floats over pages near their foot, the lowest first: each stands on those before it. */
type Cover = 'measurement' | 'miniPlayer' | 'notice'

const covers = createStore<Record<Cover, number>>({ measurement: 0, miniPlayer: 0, notice: 0 })

/** Says how much of the window's foot lies under something that floats there; 0 once it has gone. */
export const setBottomInset = (by: Cover, height: number) => covers.set({ ...covers.get(), [by]: height })

const coveredBy =
  (...names: Cover[]) =>
  () =>
    Math.max(...names.map(name => covers.get()[name]))
const coveredByMeasurement = coveredBy('measurement')
const coveredEverywhere = coveredBy('measurement', 'miniPlayer')
const coveredOverTabs = coveredBy('measurement', 'miniPlayer', 'notice')

/** Pages keep so much free below their content, so that all of it can be scrolled out from under there. */
export const useBottomInset = () =>
  useSyncExternalStore(covers.subscribe, coveredEverywhere, coveredEverywhere)

/** The same on pages with a tab bar, where a notice may stand as well. */
export const useTabsBottomInset = () =>
  useSyncExternalStore(covers.subscribe, coveredOverTabs, coveredOverTabs)

/** Where the mini player has to stand. */
export const useMiniPlayerBottomInset = () =>
  useSyncExternalStore(covers.subscribe, coveredByMeasurement, coveredByMeasurement)
