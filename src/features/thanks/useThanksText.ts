import { useVorda } from '@/client/useVorda'
import { thanksText, type ThanksTextKey } from '@/rules/thanks/thanksText'

/** The words of the Thanks feature in the viewer's language. */
export function useThanksText() {
  const { locale } = useVorda()
  return (key: ThanksTextKey, values?: Readonly<Record<string, string | number>>) =>
    thanksText(locale, key, values)
}
