import { useNavigation } from 'expo-router'
import type { NavigationProp, NavigationState, ParamListBase } from 'expo-router/react-navigation'

type Navigation = Omit<NavigationProp<ParamListBase>, 'getState'> & {
  getState: () => NavigationState | undefined
}

/** Returns a function that finds the stack navigator around the page, and its current state. */
export function useStackNavigator() {
  const navigation = useNavigation<Navigation>()
  return () => {
    for (let at: Navigation | undefined = navigation; at; at = at.getParent<Navigation>()) {
      const state = at.getState()
      if (state?.type === 'stack') return { state, navigation: at }
    }
    return null
  }
}
