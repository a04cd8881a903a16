import { useVorda } from '@/client/useVorda'
import { noBreakWithinParts } from '@/copy/format'
import { useStudioText } from '@/features/creator/useStudioText'
import { workStateLabel, type WorkStageFields } from '@/rules/studio/workStage'
import { WORK_LIST_WORDS } from './workListWords'

/** Returns a function that describes a work's state and versions in one line. */
export function useWorkStatusText() {
  const { locale } = useVorda()
  const say = useStudioText(WORK_LIST_WORDS)
  return (work: WorkStageFields) => {
    const { version, publishedVersion } = work
    const versions =
      publishedVersion === null
        ? say('unpublished', { version })
        : say('versions', { version, published: publishedVersion })
    return `${workStateLabel(work, null, locale)} · ${noBreakWithinParts(versions)}`
  }
}
