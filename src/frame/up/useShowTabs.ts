import { useNavigation } from 'expo-router'
import { StackActions } from 'expo-router/react-navigation'
import type { TabName } from '../tabs/tabNames'

/**
 * Returns a function that closes all pages above the tabs and shows `tab`, by default the tab that was open
 * last.
 */
export function useShowTabs(): (tab?: TabName) => void {
  const navigation = useNavigation()
  return tab => navigation.dispatch(StackActions.popTo('(consumer)', tab && { screen: tab }))
}
