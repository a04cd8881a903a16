import { StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { BackButton } from '@/design/sheet/BackButton'
import { kit, web } from '@/design/theme'
import { useCommentLayoutValue } from '@/features/comments/useCommentLayoutValue'
import type { CommentLayoutStore } from '@/rules/comments/createCommentLayoutStore'
import { useWatchScroll } from '../useWatchScroll'
import { leavePage } from './useFoldIntoMiniPlayer'

/**
 * The back button of a page on which comments, details or a Thanks dialog are open. Leaves the whole page.
 */
export function ConversationBackButton({ layoutStore }: { layoutStore: CommentLayoutStore }) {
  const { locale } = useVorda()
  const writing = useCommentLayoutValue(layoutStore, state => state.writing !== null)
  if (!useWatchScroll()?.conversationOpen) return null
  return (
    <BackButton
      overVideo
      testID="conversation-back"
      label={message(locale, 'header.back')}
      onPress={leavePage}
      layout={[styles.back, writing && styles.behindComments]}
    >
      <Icon name="arrowBack" size={kit.ibtnIcon} color={web.text1} />
    </BackButton>
  )
}

const styles = StyleSheet.create({
  /** In front of the video and everything that covers it. */
  back: { position: 'absolute', top: 2, left: 2, zIndex: 14 },
  /** In landscape the keyboard pushes the comments up to this corner, where they have to cover the button. */
  behindComments: { zIndex: 12 },
})
