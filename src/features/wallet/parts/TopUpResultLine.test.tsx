import { fireEvent, render, screen } from '@testing-library/react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import type { StorePurchaseContext } from '../StoreProvider'
import { TopUpResultLine } from './TopUpResultLine'

test.each<[string, Partial<StorePurchaseContext>, string | null, string, boolean]>([
  ['a failed payment', { error: 'The payment failed.' }, null, 'The payment failed.', true],
  ['a cancelled payment', { noticeKind: 'cancelled' }, null, 'You closed the payment window.', false],
  ['a payment that was not started', {}, 'The offer has changed.', 'The offer has changed.', false],
])(
  'the text about %s is shown, with a link to support only after a failure',
  (_, store, reason, text, failed) => {
    const onSupport = jest.fn()
    render(
      <VordaTestProvider>
        <TopUpResultLine
          store={store as StorePurchaseContext}
          notStartedReason={reason}
          onSupport={onSupport}
        />
      </VordaTestProvider>,
    )
    expect(screen.getByText(text)).toBeOnTheScreen()
    const link = screen.queryByTestId('store-topup-support')
    if (link) fireEvent.press(link)
    expect(onSupport).toHaveBeenCalledTimes(failed ? 1 : 0)
  },
)
