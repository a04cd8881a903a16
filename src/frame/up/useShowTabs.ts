import { useNavigation } from 'expo-router'
import { StackActions } from 'expo-router/react-navigation'
import type { TabName } from '../tabs/tabNames'

/** Returns a function that closes all pages above the tabs, and opens the given tab if there is one. */
export function useShowTabs(): (tab?: TabName) => void {
  const navigation = useNavigation()
  return tab => navigation.dispatch(StackActions.popTo('(consumer)', tab && { screen: tab }))
}
