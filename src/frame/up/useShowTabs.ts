import { useNavigation } from 'expo-router'
import { StackActions } from 'expo-router/react-navigation'
import type { TabName } from '../tabs/tabNames'

/** Brings the tabs to the front, with the one that was open last unless another is named. */
export function useShowTabs(): (tab?: TabName) => void {
  const navigation = useNavigation()
  return tab => navigation.dispatch(StackActions.popTo('(consumer)', tab && { screen: tab }))
}
