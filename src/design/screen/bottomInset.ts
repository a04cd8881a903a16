import { useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

/** Elements that float above the bottom of every page, from the lowest to the highest. */
type Cover = 'measurement' | 'miniPlayer' | 'notice'

const covers = createStore<Record<Cover, number>>({ measurement: 0, miniPlayer: 0, notice: 0 })

/** Sets how many points of the window's bottom a floating element covers. Pass 0 when it is gone. */
export const setBottomInset = (by: Cover, height: number) => covers.set({ ...covers.get(), [by]: height })

const coveredBy =
  (...names: Cover[]) =>
  () =>
    Math.max(...names.map(name => covers.get()[name]))
const coveredByMeasurement = coveredBy('measurement')
const coveredEverywhere = coveredBy('measurement', 'miniPlayer')
const coveredOverTabs = coveredBy('measurement', 'miniPlayer', 'notice')

/**
 * Returns how many points of a page's bottom are covered by floating elements. Pages leave that much space
 * below their content.
 */
export const useBottomInset = () =>
  useSyncExternalStore(covers.subscribe, coveredEverywhere, coveredEverywhere)

/** Like `useBottomInset`, for pages with a tab bar, where a notice may float as well. */
export const useTabsBottomInset = () =>
  useSyncExternalStore(covers.subscribe, coveredOverTabs, coveredOverTabs)

/** Returns how far above the window's bottom the mini player has to be. */
export const useMiniPlayerBottomInset = () =>
  useSyncExternalStore(covers.subscribe, coveredByMeasurement, coveredByMeasurement)
