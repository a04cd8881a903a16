/*
 * Checks the rules on a staff notice that span several fields: one text per language, and a popup
 * that ends after publication. Each row replaces fields of a valid draft.
 */
import { toApiIssues } from './envelope'
import { adminNoticeInput } from './notices'

const text = (locale: string) => ({ locale, title: ' Maintenance ', html: '<p>Tonight</p>' })
const start = '2026-05-01T00:00:00Z'

// An end equal to the start fails, and one second later passes. For `soon`, only the format
// message appears, because comparing with an unparsable date gives false.
test.each([
  [{}, []],
  [{ translations: [text('en'), text('en')] }, ['one entry per language']],
  [{ publishedAt: start, popupEndsAt: start }, ['the popup must end after it starts']],
  [{ publishedAt: start, popupEndsAt: '2026-05-01T00:00:01Z' }, []],
  [{ publishedAt: null, popupEndsAt: start }, []],
  [{ publishedAt: 'soon', popupEndsAt: start }, ['This format is not accepted.']],
])('a notice with %j has the problems %j', (fields, messages) => {
  const notice = { translations: [text('en'), text('ko')], publishedAt: null, popup: true, popupEndsAt: null }
  const { error } = adminNoticeInput.safeParse({ ...notice, ...fields })
  expect(toApiIssues(error ?? { issues: [] }).map(issue => issue.message)).toEqual(messages)
})
