import { StackActions, type NavigationProp, type ParamListBase } from 'expo-router/react-navigation'

/**
 * Removes the page with the route key `source` from below another page. Without `source`, `pop` would remove
 * the page on top.
 */
export const removePageBelow = (navigation: NavigationProp<ParamListBase>, source: string) =>
  navigation.dispatch({ ...StackActions.pop(), source, target: navigation.getState().key })
