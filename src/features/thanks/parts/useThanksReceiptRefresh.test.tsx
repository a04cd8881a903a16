import { act, renderHook } from '@testing-library/react-native'
import { api } from '@/client/api'
import type { ThanksReceipt } from '@/contract/thanks'
import { appActivity } from '@/platform/appActivity/fake'
import { useThanksReceiptRefresh } from './useThanksReceiptRefresh'

jest.mock('@/client/api')
beforeEach(() => jest.useFakeTimers())

const paid = { id: 'r1', status: 'PAID', messageStatus: 'PENDING' } as ThanksReceipt
const published: ThanksReceipt = { ...paid, messageStatus: 'PUBLISHED' }
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

function watch() {
  const read = jest.mocked(api).mockReset()
  const onReceipt = jest.fn()
  const hook = renderHook(
    (receipt: ThanksReceipt) =>
      useThanksReceiptRefresh({ visible: true, receipt, viewerId: 'mina', onReceipt }),
    { initialProps: paid },
  )
  return { read, onReceipt, ...hook }
}

test('a receipt whose comment waits is read twelve times, whatever fails, and never while the app is away', async () => {
  const { read } = watch()
  read.mockRejectedValueOnce(new Error('Lost')).mockResolvedValue(paid)
  await pass(5000)
  expect(read).toHaveBeenCalledTimes(2)
  appActivity.change(false)
  await pass(60_000)
  expect(read).toHaveBeenCalledTimes(2)
  appActivity.change(true)
  await pass(60_000)
  expect(read).toHaveBeenCalledTimes(12)
})

test('the comment is told of when its page has gone, for those that it shows on', async () => {
  const { read, onReceipt, unmount } = watch()
  read.mockResolvedValueOnce(paid).mockResolvedValue(published)
  unmount()
  await pass(60_000)
  expect([read.mock.calls.length, onReceipt.mock.calls]).toEqual([2, [[published]]])
})

test('an older answer that comes late does not take back what the viewer knows by now', async () => {
  const { read, onReceipt, rerender } = watch()
  let arrive: (receipt: ThanksReceipt) => void = () => {}
  read.mockReturnValue(new Promise(resolve => (arrive = resolve)))
  await pass(2500)
  rerender(published)
  arrive({ ...paid, messageStatus: 'HELD' })
  await pass(60_000)
  expect([read.mock.calls.length, onReceipt.mock.calls]).toEqual([1, []])
})
