import { channelListAction, publicChannelsPath } from './channelPages'

test.each([
  ['has no button before the first page has loaded', null, null, 0, null],
  ['offers a retry when the first page has failed', null, 'No connection.', 0, 'retry'],
  ['offers more channels while more follow', { total: 57, nextOffset: 20 }, null, 20, 'more'],
  [
    'offers a retry when a later page has failed',
    { total: 57, nextOffset: 20 },
    'No connection.',
    20,
    'retry',
  ],
  ['has no button when all channels are shown', { total: 37, nextOffset: null }, null, 37, null],
  [
    'offers a refresh when the list is shorter than announced',
    { total: 37, nextOffset: null },
    null,
    35,
    'refresh',
  ],
])('the list of channels %s', (_, page, error, shown, step) => {
  expect(channelListAction({ lastPage: page && { ...page, items: [] }, error }, shown)).toBe(step)
})

test('an empty search text is sent as a parameter, a missing one is not', () => {
  const path = '/api/beta/public-channels?locale=ko&limit=20&sort=NEWEST&offset=40'
  expect(publicChannelsPath('ko', 'NEWEST', 40)).toBe(path)
  expect(publicChannelsPath('ko', 'NEWEST', 40, '')).toBe(`${path}&q=`)
  expect(publicChannelsPath('ko', 'NEWEST', 40, '달 & 별')).toBe(`${path}&q=%EB%8B%AC%20%26%20%EB%B3%84`)
})
