import type { LibraryItem } from '@/contract/library'
import { useVorda } from '@/client/useVorda'
import { resumeItem } from '@/rules/engagement/resumeItem'
import { AttendancePromptSheet } from './AttendancePromptSheet'
import { useFirstContentShown } from './firstContent'
import { goAfterArrival } from './goAfterArrival'
import { AppLoginRewardSheet } from './parts/AppLoginRewardSheet'
import { useHomePrompts } from './parts/useHomePrompts'
import { useResumeAccess } from './useResumeAccess'

interface HomePromptsProps {
  /** What the viewer watched last. */
  started: Extract<LibraryItem, { kind: 'continue' }> | null
}

/** The sheets that the home page brings up by itself, once it has something to show. */
export const HomePrompts = (props: HomePromptsProps) => useFirstContentShown() && <Sheets {...props} />

function Sheets({ started }: HomePromptsProps) {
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
