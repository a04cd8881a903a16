import { channelListAction, publicChannelsPath } from './channelPages'

test.each([
  ['no page was loaded yet', null, null, 0, null],
  ['the first page failed', null, 'No connection.', 0, 'retry'],
  ['more channels follow', { total: 57, nextOffset: 20 }, null, 20, 'more'],
  ['a further page failed', { total: 57, nextOffset: 20 }, 'No connection.', 20, 'retry'],
  ['all are shown', { total: 37, nextOffset: null }, null, 37, null],
  ['the list ended early', { total: 37, nextOffset: null }, null, 35, 'refresh'],
])('shows the right button when %s', (_, page, error, shown, step) => {
  expect(channelListAction({ lastPage: page && { ...page, items: [] }, error }, shown)).toBe(step)
})

test('sends an empty search, but no parameter without a search', () => {
  const path = '/api/beta/public-channels?locale=ko&limit=20&sort=NEWEST&offset=40'
  expect(publicChannelsPath('ko', 'NEWEST', 40)).toBe(path)
  expect(publicChannelsPath('ko', 'NEWEST', 40, '')).toBe(`${path}&q=`)
  expect(publicChannelsPath('ko', 'NEWEST', 40, '달 & 별')).toBe(`${path}&q=%EB%8B%AC%20%26%20%EB%B3%84`)
})
