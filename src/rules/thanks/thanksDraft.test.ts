import { thanksInput } from '@/contract/thanks'
import { emptyThanksDraft, insertThanksEmoji, restoreThanksDraft } from './thanksDraft'
import { parseThanksJournal, thanksRequest } from './thanksJournal'
import { thanksPaidBalance, thanksRejectionIsDefinitive } from './thanksReceipt'

test('restores the readable fields of a stored draft', () => {
  const stored = { body: '', coins: -5, spoiler: 'yes', anchor: { mediaVersionId: 'v', offsetSeconds: -1 } }
  expect(restoreThanksDraft(stored)).toEqual({ ...emptyThanksDraft(), body: '' })
  expect(restoreThanksDraft({ body: 'x'.repeat(2001), spoiler: true })).toEqual({
    ...emptyThanksDraft(),
    spoiler: true,
    editing: true,
  })
  expect(restoreThanksDraft(['Thanks'])).toEqual(emptyThanksDraft())
})

const ID = '7f1c1f60-5f0a-4f7e-9a51-0c2b8f3f9d11'

const intent = {
  ...emptyThanksDraft(),
  coins: 500,
  viewerId: 'mina',
  episodeId: ID,
  policyId: ID,
  idempotencyKey: ID,
  recipient: { channelId: 'c', channelName: 'Studio', workTitle: 'You', episodeTitle: 'One' },
}

test('a stored Thanks is read unchanged, and can be sent again', () => {
  const journal = parseThanksJournal(JSON.parse(JSON.stringify({ intent, receiptId: null })), 'mina', ID)
  expect(journal).toEqual({ intent, receiptId: null })
  const request = thanksRequest(intent)
  expect(thanksInput.parse(request)).toEqual(request)
})

test.each([
  { viewerId: 'Mina' },
  { anchor: undefined },
  { body: ' ' },
  { coins: 0 },
  { idempotencyKey: 'key' },
  { recipient: { ...intent.recipient, workTitle: null } },
])('ignores a stored Thanks with %j', change => {
  expect(parseThanksJournal({ intent: { ...intent, ...change }, receiptId: null }, 'mina', ID)).toBeNull()
})

test('ignores a stored Thanks without a valid receipt id', () => {
  expect(parseThanksJournal({ intent }, 'mina', ID)).toBeNull()
  expect(parseThanksJournal({ intent, receiptId: 'receipt' }, 'mina', ID)).toBeNull()
})

test('an emoji replaces the selection, unless the message would get too long', () => {
  expect(insertThanksEmoji('hello world', '😀', { start: 5, end: 2 })).toEqual({
    body: 'hello😀 world',
    selection: { start: 7, end: 7 },
  })
  expect(insertThanksEmoji('hello', '😀', { start: 0, end: 99 })?.body).toBe('😀')
  expect(insertThanksEmoji('x'.repeat(1999), '😀', { start: 0, end: 0 })).toBeNull()
  expect(insertThanksEmoji('x'.repeat(1998), '😀', { start: 0, end: 0 })?.body).toHaveLength(2000)
})

test.each([
  [200, 1300],
  [1600, null],
  [-1, null],
  [0.5, null],
  [undefined, null],
])('with 1500 coins, %s of them free, a viewer can pay for a Thanks with %s', (rewardBalance, paid) => {
  expect(thanksPaidBalance({ balance: 1500, rewardBalance })).toBe(paid)
})

test('treats a Thanks as refused only if the error code means that nothing was paid', () => {
  const codes = ['INSUFFICIENT_COINS', 'INPUT_INVALID', 'REQUEST_TIMEOUT', undefined]
  expect(codes.filter(thanksRejectionIsDefinitive)).toEqual(['INSUFFICIENT_COINS'])
})
