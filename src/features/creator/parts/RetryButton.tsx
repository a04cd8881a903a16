import { StudioButton } from '../StudioButton'
import { useStudioText } from '../useStudioText'

export function RetryButton({ onPress }: { onPress: () => void }) {
  const t = useStudioText()
  return (
    <StudioButton onPress={onPress}>
      {t('Retry', '다시 시도', 'もう一度試す', {
        'zh-Hant': '再試一次',
        'zh-Hans': '重试',
        pt: 'Tentar novamente',
        es: 'Intentar de nuevo',
      })}
    </StudioButton>
  )
}
