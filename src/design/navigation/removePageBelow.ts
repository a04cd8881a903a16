import { StackActions, type NavigationProp, type ParamListBase } from 'expo-router/react-navigation'

/** Takes away a page that another one lies over, and only that page: a link may have opened the other meanwhile. */
export const removePageBelow = (navigation: NavigationProp<ParamListBase>, source: string) =>
  navigation.dispatch({ ...StackActions.pop(), source, target: navigation.getState().key })
