import { View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { ThanksReceipt as Receipt } from '@/contract/thanks'
import { Button } from '@/design/pieces/Button'
import { Copy } from '@/design/pieces/Copy'
import { useAnnounce } from '@/design/pieces/LiveText'
import { LinkButton } from '@/design/pieces/LinkButton'
import { theme } from '@/design/theme'
import { canRetryThanksMessage } from '@/rules/thanks/thanksReceipt'
import { thanksText, type ThanksTextKey } from '@/rules/thanks/thanksText'

const STATUS_TEXTS = {
  PUBLISHED: 'published',
  PENDING: 'messagePending',
  HELD: 'held',
  CANCELED: 'canceled',
  HIDDEN: 'hidden',
  DELETED: 'deleted',
} as const satisfies Record<Receipt['messageStatus'], ThanksTextKey>

/** Returns the link to the comment of a Thanks. Without a `commentId`, the link only opens the episode. */
export const thanksCommentHref = ({
  episodeId,
  commentId,
}: Pick<Receipt, 'episodeId' | 'commentId'>): string =>
  `/watch/${encodeURIComponent(episodeId)}?comment=${encodeURIComponent(commentId ?? '')}`

interface ThanksReceiptProps {
  receipt: Receipt
  busy: boolean
  onRetry: () => void
  /** Opens the comment. Without it, a link to the comment is shown instead. */
  onComment?: () => void
  onRefresh?: () => void
}

/** The status of a Thanks' message, with buttons to publish it again and to open its comment. */
export function ThanksReceipt({ receipt, busy, onRetry, onComment, onRefresh }: ThanksReceiptProps) {
  const { locale } = useVorda()
  const { status, messageStatus, commentId } = receipt
  const published = status === 'PAID' && messageStatus === 'PUBLISHED' && commentId
  const statusText = thanksText(locale, STATUS_TEXTS[messageStatus])
  useAnnounce(statusText)
  const buttonProps = { variant: 'secondary', disabled: busy } as const
  return (
    <View style={{ gap: theme.space[12] }}>
      <Copy>{statusText}</Copy>
      {status === 'PAID' && messageStatus === 'PENDING' && onRefresh && (
        <Button {...buttonProps} onPress={onRefresh}>
          {thanksText(locale, 'refreshStatus')}
        </Button>
      )}
      {canRetryThanksMessage(receipt) && (
        <Button {...buttonProps} onPress={onRetry}>
          {thanksText(locale, 'retryMessage')}
        </Button>
      )}
      {published &&
        (onComment ? (
          <Button {...buttonProps} onPress={onComment}>
            {thanksText(locale, 'comment')}
          </Button>
        ) : (
          <LinkButton href={thanksCommentHref(receipt)}>{thanksText(locale, 'comment')}</LinkButton>
        ))}
    </View>
  )
}
