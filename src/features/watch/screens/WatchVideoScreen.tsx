import { router, useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { Ask } from '@/client/createAsk'
import { httpStatusOf } from '@/client/load/loadView'
import { mediaUrl } from '@/client/media'
import { readPath } from '@/client/reads'
import { useAsk } from '@/client/useAsk'
import { useMediaSource } from '@/client/useMediaSource'
import { useVorda } from '@/client/useVorda'
import type { WorkDetail } from '@/contract/works'
import { errorCodeOf } from '@/copy/errorKind'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { goTo } from '@/design/navigation/goTo'
import { LiveText } from '@/design/pieces/LiveText'
import { theme, web } from '@/design/theme'
import { appActivity } from '@/platform/appActivity'
import { href } from '@/platform/links'
import { verificationPlaybackIntents } from '@/rules/auth/verificationPlaybackIntents'
import {
  specialPlaybackAccess,
  type SpecialVideoRequests,
  type SpecialVideo,
} from '@/rules/playback/specialPlaybackAccess'
import { watchPath } from '@/rules/watch/watchPath'
import { FullscreenHost } from '../parts/page/FullscreenHost'
import { LeavePageButton } from '../parts/LeavePageButton'
import { StandaloneVideoPlayer } from '../parts/video/StandaloneVideoPlayer'
import { PlayerLoading } from '../transport/PlayerLoading'
import { WatchFrame } from '../WatchFrame'

interface LoadedVideo {
  /** Identifies the video, viewer and language. A video that was loaded for another key is never shown. */
  key: string
  /**
   * Increases each time the video is loaded. It is part of the player's `key`, so the player remounts and the
   * video starts over.
   */
  loadCount: number
  found: { video: SpecialVideo; detail: WorkDetail } | null
  failure: unknown
}

const createReads = (ask: Ask, id: string, locale: UiLocale): SpecialVideoRequests => ({
  workSlug: async signal =>
    (await ask<'publicVideoWork'>(`/api/beta/videos/${encodeURIComponent(id)}/work`, { signal })).workSlug,
  work: (slug, signal) => ask<'work'>(readPath.work(slug, locale), { signal }),
  specials: (workId, signal) => ask<'publicWorkSpecials'>(readPath.workSpecials(workId), { signal }),
  videos: (workId, signal) => ask<'publicWorkVideos'>(readPath.workVideos(workId), { signal }),
  isVerified: async signal =>
    (await ask<'adultVerificationStatus'>(readPath.adultVerification, { signal })).verified,
})

function isPlayable({ streamUrl }: SpecialVideo): boolean {
  try {
    return Boolean(mediaUrl(streamUrl))
  } catch {
    return false // the player must not load this address
  }
}

/**
 * The page of a trailer or special video, which is loaded again and starts over whenever the viewer returns
 * to it.
 */
export function WatchVideoScreen({ id, slug }: { id: string; slug: string }) {
  const { viewer, locale, ready } = useVorda()
  const ask = useAsk()
  const viewerId = viewer?.id ?? null
  const focused = useIsFocused()
  const [tries, setTries] = useState(0)
  const key = JSON.stringify([id, slug, viewerId, locale])
  const [loadedVideo, setLoadedVideo] = useState<LoadedVideo>({
    key,
    loadCount: 0,
    found: null,
    failure: null,
  })
  // Ignores `loadedVideo` if it belongs to another video, viewer or language.
  const { loadCount, found, failure } =
    loadedVideo.key === key ? loadedVideo : { loadCount: 0, found: null, failure: null }

  const clear = () => setLoadedVideo(last => ({ ...last, found: null, failure: null }))
  const fail = (error: unknown) => setLoadedVideo(last => ({ ...last, key, found: null, failure: error }))

  // Loads the video now and each time the app returns to the foreground. Returns the cleanup function.
  const startLoading = useEffectEvent(() => {
    const query = { viewerId, locale, target: { kind: 'video', id } } as const
    // If the viewer was about to verify their age for another video, that one no longer starts by itself.
    if (appActivity.isActive()) verificationPlaybackIntents.observe(query)
    const access = specialPlaybackAccess({
      id,
      slug,
      viewer: viewerId,
      read: createReads(ask, id, locale),
      clear,
      loaded(video, detail) {
        if (!isPlayable(video)) return fail(new Error('SPECIAL_PLAYBACK_FAILED'))
        setLoadedVideo(last => ({
          key,
          loadCount: last.loadCount + 1,
          found: { video, detail },
          failure: null,
        }))
      },
      failed: fail,
      // Called when `id` belongs to an episode, which has another page.
      episode() {
        verificationPlaybackIntents.episodeAlias(query)
        router.replace(href(watchPath(id)))
      },
    })
    access.foreground(appActivity.isActive())
    access.focus(true) // the effect below calls this function only while the page has the focus
    const unsubscribe = appActivity.onChange(access.foreground)
    return () => {
      access.dispose()
      unsubscribe()
    }
  })
  // Contains `tries`, so that each retry loads the video again.
  const loadKey = focused && ready ? JSON.stringify([key, tries]) : null
  useEffect(() => (loadKey === null ? undefined : startLoading()), [loadKey])

  function renderStage() {
    if (found) {
      return (
        <SpecialSource
          key={JSON.stringify([key, loadCount, found.video.mediaRevision ?? ''])}
          {...found}
          onFailure={() => fail(new Error('SPECIAL_PLAYBACK_FAILED'))}
        />
      )
    }
    if (!failure) return <EmptyStage loading />
    const code = httpStatusOf(failure) === 404 ? 'SPECIAL_UNAVAILABLE' : errorCodeOf(failure)
    const returnPath = `/watch/video/${encodeURIComponent(id)}?work=${encodeURIComponent(slug)}`
    return (
      <EmptyStage>
        <LiveText style={styles.text}>{message(locale, failureText(code))}</LiveText>
        <View style={styles.buttons}>
          {code === 'ADULT_VERIFICATION_REQUIRED' && (
            <KButton
              size="m"
              variant="primary"
              onPress={() => goTo(`/verify-age?next=${encodeURIComponent(returnPath)}`)}
            >
              {message(locale, 'watchVideo.verifyYourAge')}
            </KButton>
          )}
          <KButton
            size="m"
            onPress={() => {
              clear()
              setTries(tries + 1)
            }}
          >
            {message(locale, 'common.retry')}
          </KButton>
        </View>
      </EmptyStage>
    )
  }

  return (
    <FullscreenHost waiting={found !== null}>
      <WatchFrame testID="watch-video" pinned>
        {renderStage()}
      </WatchFrame>
    </FullscreenHost>
  )
}

function failureText(code: string | null) {
  if (code === 'ADULT_VERIFICATION_REQUIRED') return 'watchVideo.ageVerificationIsRequiredTo'
  return code === 'SPECIAL_UNAVAILABLE' ? 'watchVideo.thisVideoIsNoLonger' : 'watchVideo.thisVideoCouldNotBe'
}

type SpecialSourceProps = Omit<Parameters<typeof StandaloneVideoPlayer>[0], 'source'>

function SpecialSource(props: SpecialSourceProps) {
  const { streamUrl, sourceKind } = props.video
  const source = useMediaSource(streamUrl, sourceKind)
  return source ? <StandaloneVideoPlayer {...props} source={source} /> : <EmptyStage loading />
}

const EmptyStage = ({ loading = false, children }: { loading?: boolean; children?: ReactNode }) => (
  <View testID="video-stage" style={styles.stage}>
    {loading && <PlayerLoading />}
    {children}
    <LeavePageButton label="header.back" />
  </View>
)

const styles = StyleSheet.create({
  stage: {
    width: '100%',
    aspectRatio: 16 / 9,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[16],
    paddingHorizontal: theme.space[24],
    backgroundColor: '#000',
  },
  text: { ...appText.label, color: web.text1, textAlign: 'center', maxWidth: '100%' },
  buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: theme.space[8] },
})
