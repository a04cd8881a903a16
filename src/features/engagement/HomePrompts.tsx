import { useState } from 'react'
import type { LibraryItem } from '@/contract/library'
import { useVorda } from '@/client/useVorda'
import { resumeItem } from '@/rules/engagement/resumeItem'
import { AttendancePromptSheet } from './AttendancePromptSheet'
import { useFirstContentShown } from './firstContent'
import { goAfterArrival } from './goAfterArrival'
import { AppLoginRewardSheet } from './parts/AppLoginRewardSheet'
import { useHomePrompts } from './useHomePrompts'
import { useResumeAccess } from './useResumeAccess'

interface HomePromptsProps {
  /** What the viewer watched last. */
  started: Extract<LibraryItem, { kind: 'continue' }> | null
}

/** The sheets that the home page brings up by itself, once it has something to show. */
export function HomePrompts({ started }: HomePromptsProps) {
  const { viewer } = useVorda()
  const begun = useFirstContentShown()
  /** Guests are offered nothing. After the end of a session a sheet still goes as it came. */
  const [met, setMet] = useState(false)
  if (viewer && !met) setMet(true)
  return begun && met && <Prompts started={started} />
}

function Prompts({ started }: HomePromptsProps) {
  const { locale } = useVorda()
  const { reward, attendance } = useHomePrompts()
  const { open, close, onShown } = attendance
  const resume = useResumeAccess(started && resumeItem(started, locale), started?.work.slug ?? null, open)
  return (
    <>
      <AppLoginRewardSheet prompt={reward} />
      <AttendancePromptSheet
        visible={open}
        context={{ target: null, resume }}
        onShown={onShown}
        onClose={close}
        onGo={step => {
          close()
          goAfterArrival(step, resume)
        }}
      />
    </>
  )
}
