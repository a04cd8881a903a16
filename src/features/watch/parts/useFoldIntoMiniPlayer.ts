import { router, useNavigation, useRoute } from 'expo-router'
import type { NavigationProp, ParamListBase } from 'expo-router/react-navigation'
import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { Easing, useSharedValue, withTiming } from 'react-native-reanimated'
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets'
import { removePageBelow } from '@/design/navigation/removePageBelow'
import { useMiniPlayerBottomInset } from '@/design/screen/bottomInset'
import { useReducedMotion } from '@/design/useReducedMotion'
import { miniBarRect } from '@/features/playback/miniBarRect'
import { miniPlayerArrives } from '@/features/playback/miniPlayerArrival'
import { href } from '@/platform/links'
import { miniPlayer, type MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import type { FoldBoxes } from '@/rules/watch/foldingPageBox'
import { miniPlayerPlacement } from '@/rules/watch/miniPlayerPlacement'
import { useStackNavigator } from '@/frame/up/useStackNavigator'

const FOLD_MS = 420
const EASING = Easing.inOut(Easing.cubic)

/** How far the page has shrunk, from 0 to 1, when the mini player's bar starts to fade in. */
export const BAR_FADE_FROM = 0.55

export function leavePage() {
  if (router.canGoBack()) router.back()
  else router.replace(href('/'))
}

/** Shrinks the page into the mini player, or just closes the page if no episode continues there. */
export function useFoldIntoMiniPlayer(bottom: number, minimize?: () => MiniPlayerTarget | null) {
  const { width, height, fontScale } = useWindowDimensions()
  const covered = useMiniPlayerBottomInset()
  const still = useReducedMotion()
  const stack = useStackNavigator()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()
  const [target, setTarget] = useState<MiniPlayerTarget | null>(null)
  /** How far the page has been dragged down, in points. */
  const offset = useSharedValue(0)
  const folding = useSharedValue(false)
  const progress = useSharedValue(0)
  const fold = useSharedValue<FoldBoxes | null>(null)

  function routeBelow() {
    const state = stack()?.state
    return state?.routes[state.index - 1]
  }

  function leaveFolded() {
    if (navigation.isFocused()) leavePage()
    else removePageBelow(navigation, key)
  }

  function finish() {
    navigation.setOptions({ animation: 'none' })
    requestAnimationFrame(leaveFolded)
  }

  function begin(top: number) {
    const landing = miniPlayerPlacement(routeBelow())
    const handedOver = (landing && minimize?.()) ?? null
    if (!handedOver || !landing) {
      folding.set(false)
      offset.set(0)
      leavePage()
      return
    }
    const { overTabs } = landing
    miniPlayer.open(handedOver)
    setTarget(handedOver)
    miniPlayerArrives({ overTabs, progress, showFrom: BAR_FADE_FROM })
    const bar = miniBarRect({ width, height, bottom, overTabs, covered, fontScale })
    fold.set({ from: { top, width, height }, to: { ...bar, top: Math.max(top, bar.top) } })
    progress.set(
      withTiming(1, { duration: still ? 0 : FOLD_MS, easing: EASING }, finished => {
        'worklet'
        if (finished) scheduleOnRN(finish)
      }),
    )
  }

  /**
   * Sets `folding` on the UI thread, because `begin` runs a moment later on the JavaScript thread. A second
   * call in the meantime then does nothing.
   */
  function start() {
    'worklet'
    if (folding.get()) return
    folding.set(true)
    scheduleOnRN(begin, offset.get())
  }

  return { target, offset, folding, progress, fold, start, foldNow: () => scheduleOnUI(start) }
}
