import { StackActions, type NavigationProp, type ParamListBase } from 'expo-router/react-navigation'

/**
 * Removes the page with the route key `source`, which is below another one. A plain pop could remove the
 * wrong page if a link has opened one meanwhile.
 */
export const removePageBelow = (navigation: NavigationProp<ParamListBase>, source: string) =>
  navigation.dispatch({ ...StackActions.pop(), source, target: navigation.getState().key })
