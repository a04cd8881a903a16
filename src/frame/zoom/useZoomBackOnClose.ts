import {
  useNavigation,
  useRoute,
  type NavigationProp,
  type ParamListBase,
} from 'expo-router/react-navigation'
import { useEffect } from 'react'
import type { ZoomAnimation } from './createZoomAnimation'

/** Delays the removal of a page until it has flown back to its card. */
export function useZoomBackOnClose(animation: ZoomAnimation) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()

  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        const { action } = event.data
        if (!animation.shouldGoBack({ action: action.type, onTop: navigation.isFocused() })) return
        event.preventDefault()
        // Names this page's route, so that the delayed action cannot remove another page.
        const removal = { ...action, source: key, target: navigation.getState().key }
        animation.goBack(() => navigation.dispatch(removal))
      }),
    [navigation, key, animation],
  )
}
