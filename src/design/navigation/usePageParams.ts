import { useNavigation } from 'expo-router'
import type { NavigationProp, ParamListBase } from 'expo-router/react-navigation'
import { useSingleParams } from './useSingleParams'

/** What the page's own address asks for. Another page that lies over it has one of its own, and asks nothing here. */
export function usePageParams() {
  /** Each render gives another object of them. */
  const { comment, thanks } = useSingleParams()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const params = { comment, thanks }
  return {
    params,
    /** What has been served is taken out, so that a page that is drawn anew does not open the same again. */
    drop(name: 'comment' | 'thanks') {
      if (params[name]) navigation.setParams({ [name]: undefined })
    },
  }
}
