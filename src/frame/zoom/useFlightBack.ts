import {
  useNavigation,
  useRoute,
  type NavigationProp,
  type ParamListBase,
} from 'expo-router/react-navigation'
import { useEffect } from 'react'
import type { ZoomFlight } from './createZoomFlight'

/** Holds the removal of the page back until the page has flown to its card. */
export function useFlightBack(flight: ZoomFlight) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const { key } = useRoute()

  useEffect(
    () =>
      navigation.addListener('beforeRemove', event => {
        const { action } = event.data
        if (!flight.returns({ action: action.type, onTop: navigation.isFocused() })) return
        event.preventDefault()
        /** Names the page, so that no other one goes if this one has gone meanwhile or is covered. */
        const removal = { ...action, source: key, target: navigation.getState().key }
        flight.goBack(() => navigation.dispatch(removal))
      }),
    [navigation, key, flight],
  )
}
