import { useVorda } from '@/client/useVorda'
import { message, type PlainMessageKey } from '@/copy/message'

const LABELS = new Map<string, PlainMessageKey>([
  ['index', 'appTabs.home'],
  ['clips', 'appTabs.shorts'],
])

/** Returns a function that gives a tab's name in the viewer's language. */
export function useTabLabel(): (name: string) => string {
  const { locale } = useVorda()
  return name => message(locale, LABELS.get(name) ?? 'appShell.mobileNavCollection')
}
