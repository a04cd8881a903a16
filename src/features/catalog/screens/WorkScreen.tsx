import { router } from 'expo-router'
import { use, useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useWorkDetail } from '@/client/reads'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appColumn } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { useAfterDelay } from '@/design/skeleton/useAfterDelay'
import { web } from '@/design/theme'
import { useMmpContentView } from '@/features/attribution/useMmpContentView'
import { workWords } from '@/rules/catalog/workWords'
import { phrase } from '@/rules/phrase'
import { ZoomStageTop } from '@/frame/zoom/ZoomStageTop'
import { cardArtFor } from '../openFromCard'
import { CardArtStandIn } from '../parts/work/CardArtStandIn'
import { useWorkPosterLayout } from '../parts/work/useWorkPosterLayout'
import { WorkSkeleton } from '../parts/work/WorkSkeleton'
import { WorkContent } from '../WorkContent'
import { WorkFrame } from '../WorkFrame'

interface WorkScreenProps {
  slug: string
  /** `posts` opens the page with the channel's posts about the work. */
  tab?: string
}

/** The page of one work. Shows the picture of the card that opened it until the poster has loaded. */
export function WorkScreen({ slug, tab }: WorkScreenProps) {
  const { viewer, locale } = useVorda()
  const posterLayout = useWorkPosterLayout()
  const load = useWorkDetail(slug)
  const { data: detail, error, status, loading } = load
  const stage = use(ZoomStageTop)
  const [cardArt] = useState(() => cardArtFor(slug))
  const [isPosterDrawn, setIsPosterDrawn] = useState(false)
  useMmpContentView(detail?.work.id)

  const hasFailed = Boolean(error)
  const withoutPoster = stage?.withoutPoster
  useEffect(() => {
    if (hasFailed) withoutPoster?.() // the card's picture has no poster to land on, so it fades out
  }, [hasFailed, withoutPoster])

  const isFirstLoad = loading && !detail && !error
  const isSlow = useAfterDelay(isFirstLoad)
  // True during the opening animation. The content renders after it, so that the animation stays smooth.
  const isOpening = stage !== null && !stage.landed
  const showsBones = isOpening || isSlow

  /** Waits one frame, because a loaded picture appears on the screen only in the next frame. */
  const onPosterDrawn = () => void requestAnimationFrame(() => setIsPosterDrawn(true))

  return (
    <WorkFrame
      testID="work-screen"
      title={detail?.work.title ?? ''}
      share={`/work/${encodeURIComponent(slug)}`}
    >
      {error && (
        <View style={styles.notice}>
          {status === 404 ? (
            <EmptyShowcase
              art="series"
              title={phrase(workWords.notFound, locale)}
              action={
                <KButton accessibilityRole="link" onPress={() => router.dismissTo('/')}>
                  {message(locale, 'library.exploreStories')}
                </KButton>
              }
            />
          ) : (
            <LoadState state={load} />
          )}
        </View>
      )}
      {/* Without `bones`, the skeleton is only the poster's empty place, which the card's picture covers. */}
      {(showsBones || (isFirstLoad && cardArt !== null)) && <WorkSkeleton art={cardArt} bones={showsBones} />}
      {detail && !isOpening && (
        <WorkContent
          key={`${detail.work.id} ${viewer?.id}`}
          detail={detail}
          postsFirst={tab === 'posts'}
          underStandIn={cardArt !== null && !isPosterDrawn}
          onPosterDrawn={onPosterDrawn}
        />
      )}
      {cardArt && !error && !isPosterDrawn && (
        <View style={[styles.cover, { top: posterLayout.top }]}>
          <View style={posterLayout.box}>
            <CardArtStandIn art={cardArt} />
          </View>
        </View>
      )}
    </WorkFrame>
  )
}

const styles = StyleSheet.create({
  notice: { ...appColumn, paddingTop: web.gutter, paddingHorizontal: web.gutter },
  cover: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    pointerEvents: 'none',
  },
})
