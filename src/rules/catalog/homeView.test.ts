import { homeViewAfterLink, INITIAL_HOME_VIEW } from './homeView'

const opened = homeViewAfterLink(INITIAL_HOME_VIEW, { view: 'genre', tag: '청춘', sort: 'latest' })
const { filters } = INITIAL_HOME_VIEW
const comingSoon = { ...INITIAL_HOME_VIEW, view: 'series', seriesSort: 'upcoming' } as const

test.each([
  ['opens the series', INITIAL_HOME_VIEW, { view: 'series', sort: 'sideways' }, { view: 'series' }],
  [
    'a link to the series without filters clears the current filters',
    opened,
    { view: 'series' },
    { filters, filterResets: 2 },
  ],
  [
    'opens the channels in the order of the link',
    opened,
    { view: 'channels', sort: 'NEWEST' },
    { view: 'channels', channelSort: 'NEWEST' },
  ],
  [
    'keeps the view when the link only has a search text',
    opened,
    { q: 'sea' },
    { view: 'series', filters: { ...filters, q: 'sea' } },
  ],
  ['changes nothing for a link without parameters', opened, {}, opened],
  [
    'shows popular instead of upcoming series for a link to the genre view',
    comingSoon,
    { view: 'genre' },
    { seriesSort: 'popular', filterResets: 1 },
  ],
  ['keeps the order for a link to the series', comingSoon, { view: 'series' }, comingSoon],
])('%s', (_, current, params, expected) => {
  expect(homeViewAfterLink(current, params)).toMatchObject(expected)
})

test('applies the same link again after the viewer has changed the view', () => {
  const away = { ...opened, view: 'all' as const, seriesSort: 'popular' as const }
  const again = homeViewAfterLink(away, { view: 'genre', tag: '청춘', sort: 'latest' })
  expect(again).toEqual({ ...opened, filterResets: opened.filterResets + 1 })
})

test('sorts the channels by followers for a link without an order', () => {
  const newest = homeViewAfterLink(INITIAL_HOME_VIEW, { view: 'channels', sort: 'NEWEST' })
  expect(homeViewAfterLink(newest, { view: 'channels' }).channelSort).toBe('FOLLOWERS')
})
