import { StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { BackButton } from '@/design/sheet/BackButton'
import { kit, web } from '@/design/theme'
import { useCommentLayoutValue } from '@/features/comments/useCommentLayoutValue'
import type { CommentLayoutStore } from '@/rules/comments/createCommentLayoutStore'
import { useWatchScroll } from '../useWatchScroll'
import { leavePage } from './useFold'

/** The way out of the page while comments, details or a Thanks dialog lie over it. */
export function ConversationBack({ layoutStore }: { layoutStore: CommentLayoutStore }) {
  const { locale } = useVorda()
  const writing = useCommentLayoutValue(layoutStore, now => now.writing !== null)
  if (!useWatchScroll()?.conversationOpen) return null
  return (
    <BackButton
      overVideo
      testID="conversation-back"
      label={message(locale, 'header.back')}
      onPress={leavePage}
      layout={[styles.back, writing && styles.covered]}
    >
      <Icon name="arrowBack" size={kit.ibtnIcon} color={web.text1} />
    </BackButton>
  )
}

const styles = StyleSheet.create({
  /** Above the stage. */
  back: { position: 'absolute', top: 2, left: 2, zIndex: 14 },
  /** On a turned phone the keyboard lifts the comments over the corner. */
  covered: { zIndex: 12 },
})
