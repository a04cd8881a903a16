import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import { wholeParts } from '@/copy/format'
import { workStateLabel, type StagedWork } from '@/rules/studio/workStage'
import { LIST_WORDS } from './listWords'

/** Where a work stands, and which of its versions viewers have. */
export function useVersionsLine() {
  const { locale } = useVorda()
  const say = useWords(LIST_WORDS)
  return (work: StagedWork) => {
    const { version, publishedVersion } = work
    const versions =
      publishedVersion === null
        ? say('unpublished', { version })
        : say('versions', { version, published: publishedVersion })
    return `${workStateLabel(work, null, locale)} · ${wholeParts(versions)}`
  }
}
