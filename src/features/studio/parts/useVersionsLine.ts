import { useVorda } from '@/client/useVorda'
import { wholeParts } from '@/copy/format'
import { workStateLabel, type StagedWork } from '@/rules/studio/workStage'
import { LIST_WORDS } from './listWords'
import { useStudioPhrase } from './useStudioPhrase'

/** Where a work stands, and which of its versions viewers have. */
export function useVersionsLine() {
  const { locale } = useVorda()
  const say = useStudioPhrase()
  return (work: StagedWork) => {
    const { version, publishedVersion } = work
    const versions =
      publishedVersion === null
        ? say(LIST_WORDS.unpublished, { version })
        : say(LIST_WORDS.versions, { version, published: publishedVersion })
    return `${workStateLabel(work, null, locale)} · ${wholeParts(versions)}`
  }
}
