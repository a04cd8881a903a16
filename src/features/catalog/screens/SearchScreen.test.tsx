import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { FlatList } from 'react-native'
import { api } from '@/client/api'
import type { Catalog } from '@/contract/catalog'
import { currentPath, openPage } from '@/design/fixtures/openPage'
import { catalogWork } from '../fixtures/catalogWork'
import { SearchScreen } from './SearchScreen'

jest.mock('@/client/api')

const catalog = (...titles: string[]): Catalog => ({
  works: titles.map(title => catalogWork({ id: title, title, tags: ['느와르'] })),
  tags: ['청춘'],
  featured: null,
  rails: [],
  query: '',
  genres: [],
  total: titles.length,
  nextOffset: null,
})
const channels = { items: [], total: 0, nextOffset: null }
const moonwell = { id: 'c1', slug: 'moonwell', name: 'Moonwell', workCount: 1, followerCount: 1 }

/** Catalog responses, by search text or keyword. */
const found = new Map<string, Catalog>()
const asked = () => jest.mocked(api).mock.calls.map(([path]) => new URL(path, 'http://service').searchParams)
const type = (text: string) => fireEvent.changeText(screen.getByLabelText('Search titles'), text)

/** Items of the list of the most watched works. */
let ranked: object[] = []
let openCatalog = () => {}
beforeEach(() => {
  ranked = []
  found.clear()
  const opened = new Promise<void>(resolve => (openCatalog = resolve))
  jest.mocked(api).mockReset()
  jest.mocked(api).mockImplementation(async path => {
    if (path.startsWith('/api/catalog/ranking')) return { items: ranked }
    const { searchParams } = new URL(path, 'http://service')
    if (path.startsWith('/api/beta/public-channels')) {
      return searchParams.get('q') === 'moon' ? { ...channels, items: [moonwell], total: 1 } : channels
    }
    const search = searchParams.get('q') ?? searchParams.get('tag')
    if (search) return found.get(search) ?? catalog()
    await opened
    return catalog('Second Pour')
  })
  jest.spyOn(router, 'dismissTo').mockImplementation(() => {})
})
afterEach(() => jest.restoreAllMocks())

test('shows results while typing, and keeps them until the next ones have loaded', async () => {
  openCatalog()
  found.set('moon', { ...catalog('The Third Bell'), total: 30, nextOffset: 20 })
  openPage('/search', { pages: { search: SearchScreen } })
  await screen.findByText('New on VORDA')
  // Besides the fixed keywords, the page suggests those of the newest works.
  expect(screen.getByText('#Noir')).toBeOnTheScreen()
  fireEvent.press(screen.getByText('#Reunion'))
  expect(router.dismissTo).toHaveBeenLastCalledWith(
    `/(consumer)?${new URLSearchParams({ view: 'genre', tag: '재회물' })}`,
  )
  // Many keyboards add a space after a suggested word.
  type('moon ')
  const result = await screen.findByRole('link', { name: 'The Third Bell · Moonwell' })
  const open = jest.spyOn(router, 'push').mockImplementation(() => {})
  fireEvent.press(result)
  expect(open).toHaveBeenCalledWith('/work/harbour')
  fireEvent.press(screen.getByRole('link', { name: 'Moonwell · @moonwell' }))
  expect(open).toHaveBeenLastCalledWith('/creator/moonwell')
  fireEvent.press(screen.getByRole('button', { name: 'More stories' }))
  await waitFor(() => expect(asked().some(query => query.get('offset') === '20')).toBe(true))
  expect(screen.queryByText('New on VORDA')).toBeNull()
  fireEvent.press(screen.getByRole('link', { name: /See all results/ }))
  expect(router.dismissTo).toHaveBeenLastCalledWith('/(consumer)?view=genre&q=moon')

  const scrollTo = jest.spyOn(FlatList.prototype, 'scrollToOffset')
  type('moonx')
  expect(screen.getByText('The Third Bell')).toBeOnTheScreen()
  await screen.findByText('No stories or channels found')
  expect(scrollTo).toHaveBeenCalledWith({ offset: 0, animated: false })
  expect(screen.queryByText('The Third Bell')).toBeNull()
  expect(screen.queryByRole('link', { name: /See all results/ })).toBeNull()

  fireEvent.press(screen.getByLabelText('Clear search'))
  await screen.findByText('New on VORDA')
})

test('a search that finds only a channel does not say that it found nothing', async () => {
  openCatalog()
  openPage('/search', { pages: { search: SearchScreen } })
  type('moon')
  expect(await screen.findByRole('link', { name: 'Moonwell · @moonwell' })).toBeOnTheScreen()
  expect(screen.queryByText('No stories or channels found')).not.toBeOnTheScreen()
})

test('suggests the most watched works, and closes to the previous page', async () => {
  openCatalog()
  ranked = [{ work: catalogWork({ title: 'Night Shift', slug: 'night-shift' }) }]
  openPage('/', { pages: { index: () => null, search: SearchScreen, 'work/[slug]': () => null } })
  act(() => router.push('/search'))
  await screen.findByText('Most watched now')
  fireEvent.press(screen.getByRole('link', { name: 'No. 1: Night Shift' }))
  expect(currentPath()).toBe('/work/night-shift')
  act(() => router.back())
  fireEvent.press(screen.getByText('Close'))
  expect(currentPath()).toBe('/')
})

test('a search that starts with "#" sends no request until the catalog\'s keywords have loaded', async () => {
  found.set('청춘|청게|청춘로맨스', catalog('Window Seat'))
  openPage('/search', { pages: { search: SearchScreen } })
  const field = screen.getByLabelText('Search titles')
  type('#청게')
  fireEvent(field, 'submitEditing')
  expect(router.dismissTo).toHaveBeenLastCalledWith(
    `/(consumer)?${new URLSearchParams({ view: 'genre', q: '#청게' })}`,
  )
  await act(() => new Promise(resolve => setTimeout(resolve, 300)))
  expect(asked().some(query => query.has('tag') || query.has('q'))).toBe(false)

  openCatalog()
  await screen.findByText('Window Seat')
  fireEvent(field, 'submitEditing')
  expect(router.dismissTo).toHaveBeenLastCalledWith(
    `/(consumer)?${new URLSearchParams({ view: 'genre', tag: '청춘' })}`,
  )
})

test('a failed search shows its error, and a retry finds the works', async () => {
  openCatalog()
  openPage('/search', { pages: { search: SearchScreen } })
  await screen.findByText('New on VORDA')
  const answer = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockRejectedValue(new Error('No connection.'))
  type('moon')
  await screen.findByText('No connection.')
  expect(screen.queryByText('No stories or channels found')).toBeNull()

  found.set('moon', catalog('The Third Bell'))
  if (answer) jest.mocked(api).mockImplementation(answer)
  fireEvent.press(screen.getByRole('button', { name: 'Try again' }))
  await screen.findByText('The Third Bell')
})
