import {
  StackActions,
  type NavigationAction,
  type NavigationProp,
  type ParamListBase,
} from 'expo-router/react-navigation'

/**
 * Takes away a page that another one lies over, and only that page: a link may have opened the other meanwhile. An
 * action that the page has held up before is not held up again. One that puts another page in its place still does:
 * nothing may lie below.
 */
export const leaveBelow = (
  navigation: NavigationProp<ParamListBase>,
  source: string,
  held?: NavigationAction,
) => {
  const leave = held?.type === 'REPLACE' ? held : StackActions.pop()
  navigation.dispatch({ ...held, ...leave, source, target: navigation.getState().key })
}
