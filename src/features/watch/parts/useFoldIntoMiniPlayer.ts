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
  const coveredHeight = useMiniPlayerBottomInset()
  const reducedMotion = useReducedMotion()
  const getStack = useStackNavigator()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()
  const [target, setTarget] = useState<MiniPlayerTarget | null>(null)
  // How far the page has been dragged down, in points.
  const dragOffset = useSharedValue(0)
  const folding = useSharedValue(false)
  const progress = useSharedValue(0)
  const foldBoxes = useSharedValue<FoldBoxes | null>(null)

  function getRouteBelow() {
    const state = getStack()?.state
    return state?.routes[state.index - 1]
  }

  function leaveFoldedPage() {
    // The viewer may have opened another page while this one was shrinking.
    if (navigation.isFocused()) leavePage()
    else removePageBelow(navigation, key)
  }

  /** Leaves the page without the usual transition. Waits a frame first, so that the new option applies. */
  function finish() {
    navigation.setOptions({ animation: 'none' })
    requestAnimationFrame(leaveFoldedPage)
  }

  function foldPage(top: number) {
    const placement = miniPlayerPlacement(getRouteBelow())
    // `minimize` hands over the player, so it is only called if the mini player can be shown.
    const newTarget = (placement && minimize?.()) ?? null
    if (!newTarget || !placement) {
      folding.set(false)
      dragOffset.set(0)
      leavePage()
      return
    }
    const { overTabs } = placement
    miniPlayer.open(newTarget)
    setTarget(newTarget)
    // Lets the mini player's bar fade in while the page shrinks.
    miniPlayerArrives({ overTabs, progress, showFrom: BAR_FADE_FROM })
    const bar = miniBarRect({ width, height, bottom, overTabs, coveredHeight, fontScale })
    // `Math.max`, so that a page that was dragged below the bar's place does not move up again.
    foldBoxes.set({ from: { top, width, height }, to: { ...bar, top: Math.max(top, bar.top) } })
    progress.set(
      withTiming(1, { duration: reducedMotion ? 0 : FOLD_MS, easing: EASING }, finished => {
        'worklet'
        if (finished) scheduleOnRN(finish)
      }),
    )
  }

  /**
   * Sets `folding` on the UI thread, because `foldPage` runs a moment later on the JavaScript thread. A
   * second call in the meantime then does nothing.
   */
  function startFold() {
    'worklet'
    if (folding.get()) return
    folding.set(true)
    scheduleOnRN(foldPage, dragOffset.get())
  }

  return {
    target,
    dragOffset,
    folding,
    progress,
    foldBoxes,
    startFold,
    foldNow: () => scheduleOnUI(startFold),
  }
}
