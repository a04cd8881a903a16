import type { LibraryItem } from '@/contract/library'
import { useVorda } from '@/client/useVorda'
import { resumeItem } from '@/rules/engagement/resumeItem'
import { AttendancePromptSheet } from '../AttendancePromptSheet'
import { goAfterArrival } from '../goAfterArrival'
import { useResumeAccess } from '../useResumeAccess'
import { AppLoginRewardSheet } from './AppLoginRewardSheet'
import { useHomePrompts } from './useHomePrompts'

export interface HomePromptSheetsProps {
  /** The episode that the viewer watched last. */
  started: Extract<LibraryItem, { kind: 'continue' }> | null
}

/**
 * The sheets that open automatically on the home page. `started` is the episode that they offer to continue
 * after a check-in.
 */
export function HomePromptSheets({ started }: HomePromptSheetsProps) {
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
