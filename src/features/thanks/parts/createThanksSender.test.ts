import { ClientError } from '@/client/http/ClientError'
import type { ThanksInput, ThanksReceipt } from '@/contract/thanks'
import type { ThanksIntent } from '@/rules/thanks/thanksJournal'
import { createThanksSender } from './createThanksSender'
import { createThanksJournals } from './thanksJournals'

const EPISODE = '7f1c1f60-5f0a-4f7e-9a51-0c2b8f3f9d11'
const KEY = '0b0f6f0e-6d3c-4a51-8f0a-5b7f6d1c2e3a'

const intent = (over: Partial<ThanksIntent> = {}): ThanksIntent => ({
  body: 'Thanks!',
  coins: 500,
  spoiler: false,
  anchor: null,
  editing: false,
  viewerId: 'mina',
  episodeId: EPISODE,
  policyId: KEY,
  idempotencyKey: KEY,
  recipient: { channelId: 'c', channelName: 'Lantern Row', workTitle: 'Ferry', episodeTitle: 'One' },
  ...over,
})
const paid = { id: KEY, episodeId: EPISODE, status: 'PAID', messageStatus: 'PENDING' } as ThanksReceipt

/**
 * Returns `send`, which mocks the service, and `start`, which simulates a start of the app. All starts use
 * the same storage.
 */
function setUp() {
  const stored = new Map<string, string>()
  const journals = createThanksJournals(
    {
      getItemAsync: async key => stored.get(key) ?? null,
      setItemAsync: async (key, value) => void stored.set(key, value),
      deleteItemAsync: async key => void stored.delete(key),
    },
    { sha256: async text => text },
  )
  const send = jest.fn<Promise<ThanksReceipt>, [ThanksInput, string]>()
  const start = async () => {
    const sending = createThanksSender({
      viewerId: 'mina',
      episodeId: EPISODE,
      firstRequest: 0,
      journals,
      send,
    })
    await sending.open()
    return sending
  }
  return { send, start, stored }
}
const unused = () => {
  throw new Error('The stored Thanks is sent, no other.')
}

test('sends the same Thanks with the same key after a lost response and a restart', async () => {
  const { send, start } = setUp()
  send.mockRejectedValueOnce(new ClientError('NETWORK_ERROR', 'Lost', 0)).mockResolvedValueOnce(paid)
  const first = await start()
  await expect(first.submit(() => intent(), unused)).rejects.toThrow('Lost')
  const second = await start()
  expect(second.get()).toMatchObject({ started: true, journal: { receiptId: null } })
  await second.submit(unused, unused)
  expect(send.mock.calls[1]).toEqual(send.mock.calls[0])
  await second.submit(unused, unused)
  expect(send).toHaveBeenCalledTimes(2)
})

test.each([
  ['the service refuses for good', intent(), 'INSUFFICIENT_COINS', 1],
  ['contains a character that is never allowed', intent({ body: 'a\u0007b' }), 'INPUT_INVALID', 0],
  [
    "has a scene that can't exist",
    intent({ anchor: { mediaVersionId: KEY, offsetSeconds: 90_000 } }),
    'COMMENT_ANCHOR_INVALID',
    0,
  ],
])('turns a Thanks that %s back into a draft', async (_, refused, code, calls) => {
  const { send, start, stored } = setUp()
  send.mockRejectedValue(new ClientError('INSUFFICIENT_COINS', 'Short', 409))
  const sending = await start()
  const back = jest.fn()
  await expect(sending.submit(() => refused, back)).rejects.toMatchObject({ code })
  expect(back).toHaveBeenCalledWith(refused)
  expect([send.mock.calls.length, stored.size, sending.get().journal]).toEqual([calls, 0, null])
})

test('asking for another Thanks replaces an old receipt with an empty form, but a receipt that has just arrived stays', async () => {
  const { send, start } = setUp()
  send.mockResolvedValue(paid)
  const sending = await start()
  await sending.submit(() => intent(), unused)
  expect(sending.takeNewRequest(1, paid)).toBe(false)
  sending.receive(paid)
  expect(sending.takeNewRequest(2, undefined)).toBe(false)
  expect(sending.takeNewRequest(2, paid)).toBe(true)
})
