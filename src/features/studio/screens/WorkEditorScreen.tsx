import { useState } from 'react'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { StudioWork } from '@/contract/studioWorks'
import { Feedback } from '@/features/creator/Feedback'
import { Page } from '@/features/creator/Page'
import { RetryButton } from '@/features/creator/RetryButton'
import { StudioText } from '@/features/creator/StudioText'
import { useStudioText } from '@/features/creator/useStudioText'
import { ownsChannel } from '@/rules/studio/editableRole'
import { CreatorVerificationProvider } from '../parts/creatorVerification'
import { Editor } from '../parts/Editor'
import { EDITOR_WORDS } from '../parts/editorWords'
import { useStudio } from '../useStudio'

export function WorkEditorScreen({ workId }: { workId: string }) {
  const { viewer } = useVorda()
  return <WorkEditor key={`${viewer?.id}:${workId}`} workId={workId} />
}

/** Remounted for another work or viewer. */
function WorkEditor({ workId }: { workId: string }) {
  const { channel } = useStudio()
  const say = useStudioText(EDITOR_WORDS)
  const { data, error, loading, reload } = useRead<'studioWork'>(
    `/api/beta/works/${encodeURIComponent(workId)}`,
  )
  // Null until the current version has loaded. Edits to an outdated cached draft could not be saved.
  const currentWork = loading || error ? null : data
  const belongsToChannel = currentWork !== null && ownsChannel(channel, currentWork)
  // The version that the editor was opened with. Later loads don't replace it.
  const [openedWork, setOpenedWork] = useState<StudioWork | null>(null)
  if (!openedWork && belongsToChannel) setOpenedWork(currentWork)

  if (openedWork) {
    return (
      <CreatorVerificationProvider>
        <Editor initial={openedWork} latest={data} />
      </CreatorVerificationProvider>
    )
  }
  if (currentWork && !belongsToChannel) {
    return (
      <Page title={say('unavailable')}>
        <StudioText>{say('elsewhere')}</StudioText>
      </Page>
    )
  }
  return (
    <Page title={say('title')}>
      <Feedback error={error} busy={loading} />
      <RetryButton onPress={() => void reload()} />
    </Page>
  )
}
