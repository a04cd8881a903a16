import { router } from 'expo-router'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { imageSources } from '@/client/media'
import { useMediaSource } from '@/client/useMediaSource'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { ClipFeedItem } from '@/contract/catalog'
import { viewCountLabel } from '@/copy/format'
import { message } from '@/copy/message'
import { appInput, appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { KAvatar } from '@/design/kit/KAvatar'
import { KButton } from '@/design/kit/KButton'
import { KInput } from '@/design/kit/KInput'
import { Spinner } from '@/design/kit/Spinner'
import { leadsTo } from '@/design/navigation/leadsTo'
import { useSignIn } from '@/design/navigation/useSignIn'
import { Spoken } from '@/design/pieces/Spoken'
import { kit, theme, web } from '@/design/theme'
import { useLargeText } from '@/design/useLargeText'
import { FollowControl } from '@/features/channels/FollowControl'
import { overVideo } from '@/features/watch/overVideo'
import { CoverablePart } from '@/platform/covered'
import { FittedText } from '@/platform/fittedText'
import { pagerStyles } from '@/platform/pager'
import { PictureView } from '@/platform/picture'
import { VideoView, type VideoPlayer } from '@/platform/video'
import { genreLabel } from '@/rules/catalog/genres'
import { fading, painted } from '@/rules/design/painted'
import { clipFit } from '@/rules/shorts/clipPager'
import { clipTapGesture } from '@/rules/shorts/clipTapGesture'
import { clipWatch } from '@/rules/shorts/clipWatch'
import { clipWords } from '@/rules/shorts/clipWords'
import { Scrim } from '@/shell/frame/Scrim'
import { ClipRail } from './ClipRail'
import { HeartBurst, type TapPoint } from './HeartBurst'
import { placeOfPress } from './placeOfPress'
import { Timeline } from './Timeline'
import type { CommentsRequest } from './useClipComments'
import { useClipEngagement } from './useClipEngagement'
import { useHeldBack } from './useHeldBack'

interface ClipPageProps {
  item: ClipFeedItem
  height: number
  /** The box of the video while comments lie over the page; without one it fills the page. */
  box: { height: number; width: number | undefined; crop: boolean } | null
  /** Where what stands at the foot of the page begins. */
  bottom: number
  player: VideoPlayer | null
  active: boolean
  /** The page was opened by a link to a comment of this short. */
  linksComment: boolean
  failed: boolean
  paused: boolean
  muted: boolean
  onTogglePlay: () => void
  onToggleMute: () => void
  onComments: (request: CommentsRequest) => void
  onRetry: () => void
}

const MOST_BURSTS = 4

const GROUND_FADE = 80

/** The field for a comment, at the foot of each page. */
export const CLIP_FOOT = 44

/** The description without marks for bold text, on one line. */
const plainText = ({ description, title }: ClipFeedItem) =>
  (description || title)
    .replaceAll(/\*\*|__/g, '')
    .replaceAll(/\s+/g, ' ')
    .trim()

/** One short on a page of its own. */
export function ClipPage({
  item,
  height,
  box,
  bottom,
  player,
  active,
  linksComment,
  failed,
  paused,
  muted,
  onTogglePlay,
  onToggleMute,
  onComments,
  onRetry,
}: ClipPageProps) {
  const { viewer, locale, t } = useVorda()
  const signIn = useSignIn()
  const words = useWords(clipWords)
  const insets = useSafeAreaInsets()
  const large = useLargeText()
  const engagement = useClipEngagement(item, active)
  const held = useHeldBack(active && !paused ? player : null)
  const stands = paused || held !== null
  const [framed, setFramed] = useState(false)
  /** The same player may come back with the picture of another clip. */
  if (!player && framed) setFramed(false)
  const [expanded, setExpanded] = useState(false)
  const [bursts, setBursts] = useState<readonly { id: number; at: TapPoint | null }[]>([])
  const tapped = useRef<TapPoint | null>(null)

  const single = useEffectEvent(onTogglePlay)
  const double = useEffectEvent(() => {
    if (!engagement.likeOnly()) return
    const at = tapped.current
    setBursts(before => [...before, { id: (before.at(-1)?.id ?? 0) + 1, at }].slice(-MOST_BURSTS))
  })
  const gesture = useRef<ReturnType<typeof clipTapGesture>>(null)
  useEffect(() => {
    const made = clipTapGesture(
      () => single(),
      () => double(),
    )
    gesture.current = made
    return made.cancel
  }, [])
  /** A tap that was waiting for its second means another page by then. */
  const dropTap = useEffectEvent((_active: boolean) => gesture.current?.cancel())
  useEffect(() => dropTap(active), [active])

  /** How far something that floats over the foot of the page lifts what stands there. */
  const raised = bottom - CLIP_FOOT - insets.bottom
  const fit = box ? (box.crop ? 'cover' : 'contain') : clipFit(item)
  const poster = useMediaSource(item.thumbnailUrl ?? item.work.posterUrl, null, 'image')
  const watch = clipWatch(item, t)
  const watchText = `${item.work.title} · ${watch.label}`
  const { channel, viewCount, work } = item
  const meta = [
    viewCount ? viewCountLabel(viewCount, locale) : '',
    ...work.genres.slice(0, 3).map(genre => `#${genreLabel(genre, locale)}`),
  ].filter(Boolean)

  function openComments(focus?: number) {
    const { commentTotal: total, refreshComments: refresh, thread } = engagement
    onComments({ thread, total, refresh, channel, focus })
  }
  function writeComment() {
    if (!viewer) return signIn()
    openComments(Date.now())
  }
  const showLinked = useEffectEvent(() => openComments())
  useEffect(() => {
    if (linksComment) showLinked()
  }, [linksComment])
  const verified = viewer?.emailVerified === true
  const prompt = !viewer
    ? 'comments.signInToJoin'
    : verified
      ? 'commentComposer.howWasThisSceneLeave'
      : 'comments.verifyEmailToJoin'

  return (
    <View testID="clip-page" style={[styles.page, pagerStyles.page, { height }]}>
      <View style={box ? [styles.box, { height: box.height, width: box.width ?? '100%' }] : styles.fill}>
        {player && (
          <VideoView player={player} fit={fit} style={styles.fill} onFirstFrame={() => setFramed(true)} />
        )}
        {/** Many clips begin in the dark. */}
        {(!framed || held === 'before the start') && poster && (
          <PictureView sources={imageSources(poster)} fit={fit} style={styles.fill} />
        )}
      </View>
      {!box && <Scrim foot={raised / height} />}
      {!box && <View style={styles.side} />}
      <Pressable
        testID="clip-tap"
        accessibilityRole="button"
        accessibilityLabel={words(stands ? 'play' : 'pause')}
        disabled={!active}
        onPress={press => {
          const place = placeOfPress(press)
          /** Browsers tell only the place in the window, which the page fills. */
          tapped.current = place && { x: place.locationX ?? place.pageX, y: place.locationY ?? place.pageY }
          gesture.current?.tap()
        }}
        style={styles.fill}
      >
        {/** A tap is measured from the corner of what it hits, which must be the page. */}
        <View style={[styles.signs, { height: box?.height ?? height }]}>
          {active && stands && (
            <View style={overVideo.button}>
              <Icon name="playerPlay" size={44} color={web.text1} />
            </View>
          )}
          {active && !player && !failed && <Spinner diameter={32} color={web.text1} />}
        </View>
      </Pressable>
      {bursts.map(({ id, at }) => (
        <HeartBurst
          key={id}
          at={at}
          onDone={() => setBursts(before => before.filter(burst => burst.id !== id))}
        />
      ))}
      {active && (muted || paused) && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={words(muted ? 'unmute' : 'mute')}
          onPress={onToggleMute}
          style={[styles.sound, { top: insets.top + 12 }]}
        >
          <Icon name={muted ? 'mute' : 'volume'} size={22} color={web.text1} />
          {muted && <Text style={styles.label}>{words('tapForSound')}</Text>}
        </Pressable>
      )}
      {failed && (
        <View style={[styles.failure, { top: 0.35 * height }]}>
          <Spoken style={styles.label}>{words('failed')}</Spoken>
          <KButton size="s" onPress={onRetry}>
            {message(locale, 'common.retry')}
          </KButton>
        </View>
      )}
      {/** Comments lie over the rest. */}
      <CoverablePart covered={box !== null} style={styles.over}>
        <View style={[styles.caption, { bottom: bottom + 32 }]}>
          {!box && (expanded || large) && <View style={[styles.ground, { bottom: -bottom - 32 }]} />}
          {engagement.error && (
            <Spoken numberOfLines={3} style={styles.refusal}>
              {engagement.error}
            </Spoken>
          )}
          <View style={[styles.creator, (large || !viewer) && styles.wrapping]}>
            <Pressable {...leadsTo(`/creator/${encodeURIComponent(channel.slug)}`)} style={styles.channel}>
              <KAvatar size={32} name={channel.name} imageUrl={channel.imageUrl} />
              <Text numberOfLines={1} style={styles.handle}>{`@${channel.slug}`}</Text>
            </Pressable>
            <FollowControl creatorId={channel.id} initialFollowed={channel.followed} appearance="clip" />
          </View>
          <Pressable
            accessibilityRole="button"
            {...ariaState({ expanded })}
            onPress={() => setExpanded(!expanded)}
          >
            <Text numberOfLines={expanded ? 8 : 1} style={styles.label}>
              {plainText(item)}
            </Text>
          </Pressable>
          {expanded && meta.length > 0 && (
            <Text numberOfLines={2} style={styles.meta}>
              {meta.join('  ')}
            </Text>
          )}
          <Pressable
            testID="clip-watch"
            {...leadsTo(watch.href)}
            accessibilityLabel={watchText}
            hitSlop={8}
            style={styles.watch}
          >
            <Icon name="play" size={12} color={web.text1} filled />
            <Text numberOfLines={1} style={styles.watchText}>
              {watchText}
            </Text>
          </Pressable>
        </View>
        <View style={[styles.foot, { bottom: bottom - 4 }]}>
          <Timeline player={player} active={active} duration={item.durationSeconds} />
        </View>
        {/** It stays in place beneath the comments, which lead back to it. */}
        <Pressable
          testID="clip-write"
          accessibilityRole="button"
          accessibilityLabel={message(
            locale,
            viewer ? 'commentComposer.addAComment' : 'comments.signInToJoin',
          )}
          onPress={writeComment}
          style={[styles.foot, { bottom: bottom - 36 }, box && styles.away]}
        >
          <KInput aria-hidden editable={false} focusable={false} tabIndex={-1} layout={styles.untouched} />
          {/** A field would cut off what is too long for it. */}
          <View aria-hidden style={styles.prompt}>
            <FittedText minimumFontScale={0.45} style={styles.promptText}>
              {message(locale, prompt)}
            </FittedText>
          </View>
        </Pressable>
        <ClipRail
          item={item}
          engagement={engagement}
          onComments={onComments}
          layout={[styles.rail, { bottom: bottom + 40 }]}
        />
      </CoverablePart>
    </View>
  )
}

interface ClipEndPageProps {
  height: number
  /** There are no shorts at all. */
  empty: boolean
  onRestart: () => void
}

export function ClipEndPage({ height, empty, onRestart }: ClipEndPageProps) {
  const words = useWords(clipWords)
  return (
    <View style={[styles.end, { height }]}>
      <Icon name="clips" size={40} color={web.text2} />
      <Text accessibilityRole="header" numberOfLines={2} style={styles.endTitle}>
        {words(empty ? 'none' : 'caughtUp')}
      </Text>
      <KButton variant="primary" onPress={() => router.navigate('/')}>
        {words('browse')}
      </KButton>
      {!empty && <KButton onPress={onRestart}>{words('fromStart')}</KButton>}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { overflow: 'hidden', backgroundColor: web.canvas },
  fill: StyleSheet.absoluteFill,
  over: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
  box: { alignSelf: 'center', overflow: 'hidden' },
  /** The rail begins above the dark foot of the page, where a short may be as bright as its words. */
  side: {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    width: 190,
    pointerEvents: 'none',
    ...painted(
      fading(
        '#000000',
        [
          [0, 0.42],
          [0.25, 0.34],
          [0.5, 0.19],
          [0.75, 0.06],
          [1, 0],
        ],
        'to left',
      ),
    ),
  },
  untouched: { pointerEvents: 'none' },
  /** In the middle of the video. */
  signs: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  sound: {
    position: 'absolute',
    right: 12,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space[6],
    minWidth: 44,
    minHeight: 44,
    paddingHorizontal: theme.space[10],
    borderRadius: appRadius.pill,
    backgroundColor: web.scrimHalf,
  },
  failure: {
    position: 'absolute',
    left: web.gutter,
    right: 88,
    gap: theme.space[12],
    alignItems: 'flex-start',
    padding: theme.space[12],
    borderRadius: appRadius.card,
    /** The picture behind may be bright. */
    backgroundColor: web.scrimHalf,
  },
  caption: { position: 'absolute', left: 16, right: 76, gap: theme.space[8], pointerEvents: 'box-none' },
  /** Many or large words reach above the dark foot of the page as well. */
  ground: {
    position: 'absolute',
    top: -GROUND_FADE,
    left: -16,
    right: -76,
    pointerEvents: 'none',
    ...painted(`linear-gradient(#00000000, #00000080 ${GROUND_FADE}px)`),
  },
  creator: { flexDirection: 'row', alignItems: 'center', gap: theme.space[10], pointerEvents: 'box-none' },
  /** Guests read a longer label, others a larger one. It has a line of its own where it does not fit. */
  wrapping: { flexWrap: 'wrap' },
  channel: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: theme.space[8] },
  handle: { ...appText.titleSm, flexShrink: 1, color: web.text1 },
  label: { ...appText.label, color: web.text1 },
  refusal: {
    ...appText.label,
    alignSelf: 'flex-start',
    padding: theme.space[12],
    borderRadius: appRadius.card,
    overflow: 'hidden',
    color: web.text1,
    backgroundColor: web.scrimHalf,
  },
  meta: { ...appText.caption, color: web.text2 },
  watch: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: theme.space[6],
    maxWidth: '100%',
  },
  watchText: { ...appText.labelMedium, flexShrink: 1, color: web.text1 },
  foot: { position: 'absolute', left: 16, right: 76 },
  away: { display: 'none' },
  prompt: {
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    paddingHorizontal: kit.input.paddingX,
    pointerEvents: 'none',
  },
  promptText: { color: appInput.placeholder, fontSize: kit.input.fontSize },
  rail: { position: 'absolute', right: 4 },
  end: { alignItems: 'center', justifyContent: 'center', gap: theme.space[16], padding: web.gutter },
  endTitle: { ...appText.headline, color: web.text1, textAlign: 'center' },
})
