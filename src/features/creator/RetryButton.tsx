import type { Phrase } from '@/rules/phrase'
import { StudioButton } from './StudioButton'
import { useStudioText } from './useStudioText'

export function RetryButton({ onPress }: { onPress: () => void }) {
  const say = useStudioText(WORDS)
  return <StudioButton onPress={onPress}>{say('retry')}</StudioButton>
}

const WORDS = {
  retry: {
    en: 'Retry',
    ko: '다시 시도',
    ja: 'もう一度試す',
    'zh-Hant': '再試一次',
    'zh-Hans': '重试',
    pt: 'Tentar novamente',
    es: 'Intentar de nuevo',
  },
} satisfies Record<string, Phrase>
