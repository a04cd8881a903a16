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

test("polls a pending comment's receipt up to twelve times, but not while the app is in the background", async () => {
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

test('reports the published comment even after its page was closed', async () => {
  const { read, onReceipt, unmount } = watch()
  read.mockResolvedValueOnce(paid).mockResolvedValue(published)
  unmount()
  await pass(60_000)
  expect([read.mock.calls.length, onReceipt.mock.calls]).toEqual([2, [[published]]])
})

test('ignores a late response that is older than the receipt on screen', async () => {
  const { read, onReceipt, rerender } = watch()
  let arrive: (receipt: ThanksReceipt) => void = () => {}
  read.mockReturnValue(new Promise(resolve => (arrive = resolve)))
  await pass(2500)
  rerender(published)
  arrive({ ...paid, messageStatus: 'HELD' })
  await pass(60_000)
  expect([read.mock.calls.length, onReceipt.mock.calls]).toEqual([1, []])
})
