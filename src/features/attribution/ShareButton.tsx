import { useState } from 'react'
import { publicConfig } from '@/client/config'
import { createIdempotentSend } from '@/client/createIdempotentSend'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import type { PromoLink, PromoLinkList } from '@/contract/attribution'
import type { WorkDetail } from '@/contract/works'
import { message } from '@/copy/message'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { KIconButton } from '@/design/kit/KIconButton'
import { rememberPage } from '@/design/navigation/rememberPage'
import { useAction } from '@/design/pieces/useAction'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { web } from '@/design/theme'
import { episodePromoTarget } from '@/rules/attribution/episodeSharePath'
import { shareTargetPath, type ShareTarget } from '@/rules/attribution/shareTargetPath'
import { PromoSourceSheet } from './parts/PromoSourceSheet'
import { episodePromoLinks, findOrCreatePromoPath } from './promoLinks'
import { sharePublicPath, showFailureDialog } from './sharePublicPath'

type ShareButtonTarget =
  | Exclude<ShareTarget, { kind: 'episode' | 'video' }>
  | { kind: 'episode'; detail: WorkDetail; episodeId: string }
  | { kind: 'video'; detail: WorkDetail; videoId: string }

interface ShareButtonProps {
  target: ShareButtonTarget
  appearance?: 'icon' | 'round' | 'action'
  disabled?: boolean
  testID?: string
}

const LABELS = {
  channel: 'channel.shareChannel',
  work: 'share.work',
  episode: 'share.episode',
  video: 'share.video',
  post: 'share.post',
} as const

const HIT_SLOP = { top: 6, right: 6, bottom: 6, left: 6 }

/**
 * Returns what is needed to create a promotion link for the episode or video, or null if the viewer may not
 * promote it.
 */
function promotionOf(target: ShareButtonTarget, isSignedIn: boolean) {
  if (target.kind !== 'episode' && target.kind !== 'video') return null
  const { detail } = target
  if (!publicConfig.features.creatorTools || !isSignedIn || !detail.canPromote) return null
  const promo =
    target.kind === 'video' ? { videoId: target.videoId } : episodePromoTarget(detail, target.episodeId)
  return promo && { promo, channelId: detail.creator.id, workId: detail.work.id }
}

/** Shares a link to the website. Creators who may promote an episode first choose where to post it. */
export function ShareButton({ target, appearance = 'icon', disabled = false, testID }: ShareButtonProps) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  // The creator's existing links. Null while `PromoSourceSheet` is closed.
  const [promoLinks, setPromoLinks] = useState<PromoLinkList | null>(null)
  const [createLinkOnce] = useState(() => createIdempotentSend<string, PromoLink>())
  const { busy, run } = useAction()
  const label = message(locale, LABELS[target.kind])
  const promotion = promotionOf(target, viewer !== null)
  const sheetVisibleRef = useVisibleRef(promoLinks !== null)
  const isEpisodeOrVideo = target.kind === 'episode' || target.kind === 'video'

  /** Runs `task`, then `onSuccess`. A failure shows in a dialog, unless the viewer has left the page. */
  function runOrShowFailure<Result>(task: () => Promise<Result>, onSuccess: (result: Result) => void) {
    const runIfStillHere = rememberPage()
    const showAndRethrow = (failure: unknown) => {
      runIfStillHere(() => void showFailureDialog(label, failure))
      throw failure // so that `run`, which shows no failure itself, doesn't call `onSuccess`
    }
    void run(() => task().catch(showAndRethrow), onSuccess)
  }

  function press() {
    if (!promotion) return void sharePublicPath(shareTargetPath(target))
    const { channelId, workId } = promotion
    runOrShowFailure(() => episodePromoLinks(ask, channelId, workId), setPromoLinks)
  }

  function pick(source: string) {
    if (!promotion || !promoLinks) return
    runOrShowFailure(
      () => findOrCreatePromoPath(ask, promotion, source, promoLinks.items, createLinkOnce),
      path => {
        // Shares nothing if the viewer has closed the sheet meanwhile.
        if (sheetVisibleRef.current) void sharePublicPath(path).then(() => setPromoLinks(null))
      },
    )
  }

  const buttonProps = {
    disabled: disabled || busy,
    onPress: press,
    testID: testID ?? (isEpisodeOrVideo ? 'watch-share' : `${target.kind}-share`),
  }
  return (
    <>
      {appearance === 'action' ? (
        <KButton size="s" accessibilityLabel={label} hitSlop={HIT_SLOP} {...buttonProps}>
          <Icon name={isEpisodeOrVideo ? 'shareArrow' : 'share'} size={16} color={web.text1} />
          {message(locale, 'postCopy.share')}
        </KButton>
      ) : (
        <KIconButton label={label} variant="tonal" {...buttonProps}>
          <Icon
            name={appearance === 'round' ? 'shareArrow' : 'share'}
            size={appearance === 'round' ? 24 : 20}
            color={web.text1}
          />
        </KIconButton>
      )}
      {isEpisodeOrVideo && (
        <PromoSourceSheet
          title={label}
          sources={promotion && promoLinks && promoLinks.sources}
          busy={busy}
          onPick={pick}
          onClose={() => setPromoLinks(null)}
        />
      )}
    </>
  )
}
