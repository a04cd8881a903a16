import { useVorda } from '@/client/useVorda'
import { ATTENDANCE_TEXTS } from '@/rules/engagement/attendanceTexts'
import { phrase } from '@/rules/phrase'

/** The words around a check-in in the viewer's language. */
export function useAttendanceText() {
  const { locale } = useVorda()
  return (name: keyof typeof ATTENDANCE_TEXTS, values?: Readonly<Record<string, string | number>>) =>
    phrase(ATTENDANCE_TEXTS[name], locale, values)
}
