import { useVorda } from '@/client/useVorda'
import { REWARD_TEXTS } from '@/rules/engagement/rewardTexts'
import { phrase } from '@/rules/phrase'

/** The words around the first sign-in's reward in the viewer's language. */
export function useRewardText() {
  const { locale } = useVorda()
  return (name: keyof typeof REWARD_TEXTS, values?: Readonly<Record<string, string | number>>) =>
    phrase(REWARD_TEXTS[name], locale, values)
}
