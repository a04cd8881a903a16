import { Pressable, StyleSheet } from 'react-native'
import type { WorkCard } from '@/contract/workCards'
import { appSize } from '@/design/appStyles'
import { ariaState } from '@/design/kit/control'
import { KThumb } from '@/design/kit/KThumb'
import { goTo } from '@/design/navigation/goTo'
import { workArtwork } from '@/rules/catalog/workArtwork'

/** The fields of a work that posters and list rows need. */
export type ShownWork = Pick<WorkCard, 'slug' | 'title'> &
  Partial<Pick<WorkCard, 'progressPercent'>> &
  Parameters<typeof workArtwork>[0]

interface PosterProps {
  work: ShownWork
  /** The page to open, by default the work's. */
  href?: string
  /** Shows how much of the work the viewer has seen. */
  resume?: boolean
  testID?: string
  disabled?: boolean
}

const progressShare = (percent: number | null | undefined) => Math.min(Math.max(percent ?? 0, 0), 100) / 100

export function Poster({ work, href, resume = false, testID, disabled = false }: PosterProps) {
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      // The label with `resume` is not translated. No page uses `resume` at the moment.
      accessibilityLabel={resume ? `Continue watching ${work.title}` : work.title}
      {...ariaState({ disabled })}
      disabled={disabled}
      onPress={() => goTo(href ?? `/work/${work.slug}`)}
      style={styles.poster}
    >
      <KThumb
        ratio="poster"
        image={workArtwork(work)}
        fallback={work.title}
        progress={resume ? progressShare(work.progressPercent) : undefined}
      />
    </Pressable>
  )
}

const styles = StyleSheet.create({ poster: { width: appSize.poster } })
