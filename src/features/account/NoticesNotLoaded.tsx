import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { Notice } from '@/design/kit/Notice'

interface NoticesNotLoadedProps {
  retryTestID: string
  reload: () => Promise<void>
}

export function NoticesNotLoaded({ retryTestID, reload }: NoticesNotLoadedProps) {
  const { locale } = useVorda()
  return (
    <Notice
      kind="error"
      retryTestID={retryTestID}
      retryLabel={message(locale, 'notice.retry')}
      onRetry={() => void reload()}
    >
      {message(locale, 'notice.loadError')}
    </Notice>
  )
}
