import { useSyncExternalStore } from 'react'
import { createStore } from '@/rules/createStore'

/** Elements that float above the bottom of every page, from the lowest to the highest. */
type Cover = 'measurement' | 'miniPlayer' | 'notice'

const coveredHeights = createStore<Record<Cover, number>>({ measurement: 0, miniPlayer: 0, notice: 0 })

/** Sets how many points of the window's bottom a floating element covers. Pass 0 when it is gone. */
export const setBottomInset = (name: Cover, height: number) =>
  coveredHeights.set({ ...coveredHeights.get(), [name]: height })

const coveredBy =
  (...names: Cover[]) =>
  () =>
    Math.max(...names.map(name => coveredHeights.get()[name]))
const coveredByMeasurement = coveredBy('measurement')
const coveredEverywhere = coveredBy('measurement', 'miniPlayer')
const coveredOverTabs = coveredBy('measurement', 'miniPlayer', 'notice')

/**
 * Returns how many points of a page's bottom are covered by floating elements. Pages leave that much space
 * below their content.
 */
export const useBottomInset = () =>
  useSyncExternalStore(coveredHeights.subscribe, coveredEverywhere, coveredEverywhere)

/** Like `useBottomInset`, for pages with a tab bar, where a notice may float as well. */
export const useTabsBottomInset = () =>
  useSyncExternalStore(coveredHeights.subscribe, coveredOverTabs, coveredOverTabs)

/** Returns how far above the window's bottom the mini player has to be. */
export const useMiniPlayerBottomInset = () =>
  useSyncExternalStore(coveredHeights.subscribe, coveredByMeasurement, coveredByMeasurement)
