import {
  blocksNoticePopup,
  noticePopupDue,
  parseClosedNotices,
  pickNoticePopup,
  rememberClosedNotice,
} from './noticePopup'

test('shows at most one popup a day, with the first notice that the viewer has not closed', () => {
  expect(noticePopupDue(null, '2026-05-08')).toBe(true)
  expect(noticePopupDue('2026-05-08', '2026-05-08')).toBe(false)
  const notices = [{ id: 'a' }, { id: 'b' }]
  expect(pickNoticePopup(notices, ['a'])).toBe(notices[1])
  expect(pickNoticePopup(notices, ['b', 'a'])).toBeNull()
})

test('remembers the 100 notices that were closed last', () => {
  const stored = JSON.stringify(Array.from({ length: 100 }, (_, n) => `n${n}`))
  const again = parseClosedNotices(rememberClosedNotice(stored, 'n5'))
  expect([again.length, again[0], again[5], again[6]]).toEqual([100, 'n5', 'n4', 'n6'])
  const another = parseClosedNotices(rememberClosedNotice(stored, 'new'))
  expect([another.length, another[0], another[99]]).toEqual([100, 'new', 'n98'])
  expect(['{', '{"a":1}', '', null].flatMap(parseClosedNotices)).toEqual([])
  expect(rememberClosedNotice('["a",1,null]', 'b')).toBe('["b","a"]')
})

test('shows no popup while the viewer watches, pays or signs in', () => {
  expect(['/watch/1', '/coins', '/sign-in/'].map(blocksNoticePopup)).toEqual([true, true, true])
  expect(['/', '/watchlist', '/work/coins'].map(blocksNoticePopup)).toEqual([false, false, false])
})
