import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { optimisticChange } from '@/client/load/optimistic'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { formatCompactCount } from '@/copy/format'
import { shownCount } from '@/copy/labels'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KIconButton } from '@/design/kit/KIconButton'
import { goTo } from '@/design/navigation/goTo'
import { Copy } from '@/design/pieces/Copy'
import { ErrorText } from '@/design/pieces/ErrorText'
import { useWrite } from '@/design/pieces/useWrite'
import { kit, theme, web } from '@/design/theme'
import { useOnChannelTeam } from '@/features/account/MyChannelProvider'
import { onlyInBrowsers } from '@/platform/webOnly'
import { signInPath } from '@/rules/auth/signInPath'
import { commentThreadPath, type VideoThreadRef } from '@/rules/comments/commentThreadPath'
import { nextLikeCount } from '@/rules/nextLikeCount'
import { setThreadLiked } from './setThreadLiked'

/** Loads the likes of an episode or video. All callers share one cached request. */
export const useThreadLikes = (thread: VideoThreadRef) =>
  useRead<'episodeReaction' | 'clipReaction'>(`${commentThreadPath(thread)}/like`)

interface WatchThreadEngagementProps {
  thread: VideoThreadRef
  /** The work's channel. Its own team can't like the videos. */
  creatorId: string
  /** True to leave the number of likes out of the button, because it is shown elsewhere. */
  countApart?: boolean
  /** Shown beside the like button. */
  children?: ReactNode
}

/** The like button under a player, with its error message on a separate line. */
export function WatchThreadEngagement({
  thread,
  creatorId,
  countApart = false,
  children,
}: WatchThreadEngagementProps) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const isOnTeam = useOnChannelTeam(creatorId)
  const { data } = useThreadLikes(thread)
  const path = `${commentThreadPath(thread)}/like` as const
  const isClip = thread.kind === 'CLIP'
  const { run, busy, error } = useWrite((liked: boolean) => setThreadLiked(ask, thread, liked), {
    optimistic: liked =>
      optimisticChange<'episodeReaction' | 'clipReaction'>(path, cached => ({
        liked,
        likeCount: nextLikeCount(cached, liked),
      })),
  })
  const liked = data?.liked ?? false
  const count = shownCount(data?.likeCount)
  const countLabel = count === null ? null : formatCompactCount(count, locale)

  function handlePress() {
    if (viewer) return void run(!liked)
    const returnPath = `/watch/${isClip ? 'video/' : ''}${encodeURIComponent(thread.id)}`
    goTo(signInPath(returnPath))
  }

  function renderLikeButton() {
    const size = countApart ? 24 : kit.btn.s.icon
    // A channel's team can't like its videos here.
    if (viewer && isOnTeam) {
      return (
        <View
          accessible
          {...onlyInBrowsers({ role: 'img' })}
          accessibilityLabel={message(locale, 'reactions.like')}
          style={countApart ? styles.still : styles.stillSmall}
        >
          <Icon name="heart" size={size} color={web.text1} />
          {!countApart && countLabel !== null && <Copy>{countLabel}</Copy>}
        </View>
      )
    }
    const icon = <Icon name="heart" size={size} filled={liked} color={liked ? web.brand : web.text1} />
    // A liked video has the label of a liked episode, as there is no separate text.
    const likeLabel = isClip ? 'watch.likeVideo' : 'reactions.likeEpisode'
    const label = message(locale, liked ? 'reactions.unlikeEpisode' : likeLabel)
    const disabled = busy || !data
    const buttonProps = {
      disabled,
      accessibilityState: { selected: liked, disabled },
      onPress: handlePress,
      testID: 'watch-like',
    }
    return countApart ? (
      <KIconButton variant="tonal" label={label} {...buttonProps}>
        {icon}
      </KIconButton>
    ) : (
      <KButton size="s" accessibilityLabel={label} {...buttonProps}>
        {icon}
        {countLabel}
      </KButton>
    )
  }

  return (
    <>
      <View style={styles.row}>
        {renderLikeButton()}
        {children}
      </View>
      {error && <ErrorText style={styles.error}>{error}</ErrorText>}
    </>
  )
}

interface WatchEngagementProps extends Omit<WatchThreadEngagementProps, 'thread'> {
  episodeId: string
}

export const WatchEngagement = ({ episodeId, ...rest }: WatchEngagementProps) => (
  <WatchThreadEngagement thread={{ kind: 'EPISODE', id: episodeId }} {...rest} />
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  error: { width: '100%' },
  still: { width: kit.ibtn, height: kit.ibtn, alignItems: 'center', justifyContent: 'center' },
  stillSmall: { flexDirection: 'row', alignItems: 'center', gap: theme.space[4] },
})
