import { mergeSupportRead, parseSupportRead, supportReplyKey } from './supportReplies'

test("in the storage key, the viewer's id is written as the codes of its characters", () => {
  expect(supportReplyKey('ab1😀')).toBe('support-replies.61-62-31-1f600')
})

test.each([
  [null, []],
  ['[1, "x", null, "y"]', ['x', 'y']],
  ['{"x": 1}', []],
  ['[', []],
])('reads the stored text %s as the ids %j', (text, ids) => {
  expect(parseSupportRead(text)).toEqual(ids)
})

test('keeps the newest 200 ids of read replies, each once', () => {
  const ids = (from: number, to: number) => Array.from({ length: to - from }, (_, n) => `id${from + n}`)
  expect(mergeSupportRead(ids(0, 150), ids(130, 230))).toEqual(ids(30, 230))
})
