import { useNavigation } from 'expo-router'
import type { NavigationProp, ParamListBase } from 'expo-router/react-navigation'
import { useSingleParams } from './useSingleParams'

/** The parameters `comment` and `thanks` in this page's own URL, also while another page is on top. */
export function useCommentAndThanksParams() {
  const { comment, thanks } = useSingleParams()
  const navigation = useNavigation<NavigationProp<ParamListBase>>()
  const params = { comment, thanks }
  return {
    params,
    /** Removes a parameter that has been handled, so that a remounted page does not handle it again. */
    drop(name: 'comment' | 'thanks') {
      if (params[name]) navigation.setParams({ [name]: undefined })
    },
  }
}
