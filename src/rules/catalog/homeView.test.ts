import { followHomeLink, HOME_START } from './homeView'

const opened = followHomeLink(HOME_START, { view: 'genre', tag: '청춘', sort: 'latest' })
const { filters } = HOME_START
const comingSoon = { ...HOME_START, view: 'series', seriesSort: 'upcoming' } as const

test.each([
  ['a link to the series', HOME_START, { view: 'series', sort: 'sideways' }, { view: 'series' }],
  ['one that keeps their order', opened, { view: 'series' }, { filters, filtered: 2 }],
  [
    'one to the channels',
    opened,
    { view: 'channels', sort: 'NEWEST' },
    { view: 'channels', channelSort: 'NEWEST' },
  ],
  ['one that names no view', opened, { q: 'sea' }, { view: 'series', filters: { ...filters, q: 'sea' } }],
  ['the tab, which names nothing', opened, {}, opened],
  ['one to all that is out', comingSoon, { view: 'genre' }, { seriesSort: 'popular', filtered: 1 }],
  ['one to the series as they stood', comingSoon, { view: 'series' }, comingSoon],
])('the home screen follows %s', (_, current, params, expected) => {
  expect(followHomeLink(current, params)).toMatchObject(expected)
})

test('the same link works again after the viewer has gone elsewhere', () => {
  const away = { ...opened, view: 'all' as const, seriesSort: 'popular' as const }
  const again = followHomeLink(away, { view: 'genre', tag: '청춘', sort: 'latest' })
  expect(again).toEqual({ ...opened, filtered: opened.filtered + 1 })
})

test('a link to the channels without an order begins with the most followed', () => {
  const newest = followHomeLink(HOME_START, { view: 'channels', sort: 'NEWEST' })
  expect(followHomeLink(newest, { view: 'channels' }).channelSort).toBe('FOLLOWERS')
})
