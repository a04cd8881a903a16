import { homeViewAfterLink, INITIAL_HOME_VIEW } from './homeView'

const opened = homeViewAfterLink(INITIAL_HOME_VIEW, { view: 'genre', tag: '청춘', sort: 'latest' })
const { filters } = INITIAL_HOME_VIEW
const comingSoon = { ...INITIAL_HOME_VIEW, view: 'series', seriesSort: 'upcoming' } as const

test.each([
  [
    'to the series opens them, even with an invalid sort order',
    INITIAL_HOME_VIEW,
    { view: 'series', sort: 'sideways' },
    { view: 'series' },
  ],
  [
    'to the series without filters clears the current filters',
    opened,
    { view: 'series' },
    { filters, filterResets: 2 },
  ],
  [
    'to the channels opens them in its own sort order',
    opened,
    { view: 'channels', sort: 'NEWEST' },
    { view: 'channels', channelSort: 'NEWEST' },
  ],
  [
    'with only a search text keeps the current view',
    opened,
    { q: 'sea' },
    { view: 'series', filters: { ...filters, q: 'sea' } },
  ],
  ['without parameters changes nothing', opened, {}, opened],
  [
    'to the genre view shows popular series instead of upcoming ones',
    comingSoon,
    { view: 'genre' },
    { seriesSort: 'popular', filterResets: 1 },
  ],
  ['to the series keeps the current sort order', comingSoon, { view: 'series' }, comingSoon],
])('a link %s', (_, current, params, expected) => {
  expect(homeViewAfterLink(current, params)).toMatchObject(expected)
})

test('opening the same link again restores its view, sort order and filters', () => {
  const away = { ...opened, view: 'all' as const, seriesSort: 'popular' as const }
  const again = homeViewAfterLink(away, { view: 'genre', tag: '청춘', sort: 'latest' })
  expect(again).toEqual({ ...opened, filterResets: opened.filterResets + 1 })
})

test('a link to the channels sorts them by followers, unless it contains another order', () => {
  const newest = homeViewAfterLink(INITIAL_HOME_VIEW, { view: 'channels', sort: 'NEWEST' })
  expect(homeViewAfterLink(newest, { view: 'channels' }).channelSort).toBe('FOLLOWERS')
})
