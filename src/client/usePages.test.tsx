import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import type { Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { api } from './api'
import { ClientError } from './http/ClientError'
import { afterWrite } from './load/afterWrite'
import { loadClient } from './load/loadClient'
import { refetchFailedQueries, refreshMarkedOnFocus } from './load/refetchUntilAnswered'
import { usePages } from './usePages'

jest.mock('./api')

/** The names that the service lists, two per page. */
let people: string[]
/** If this is set, responses wait until it resolves. */
let answers: Promise<void> | null
let offline: boolean
/** The status with which further pages are refused. */
let refusal: number | null

const asked = () => jest.mocked(api).mock.calls.map(([path]) => path.split('?')[1])

beforeEach(() => {
  people = ['Ada', 'Ben', 'Cho', 'Dee', 'Eve']
  answers = null
  offline = false
  refusal = null
  jest.mocked(api).mockReset()
  jest.mocked(api).mockImplementation(async (path, options) => {
    await answers
    if (offline) throw new ClientError('NETWORK_ERROR', 'Offline', 0)
    const query = new URLSearchParams(path.split('?')[1])
    const start = Number(query.get('offset'))
    if (refusal !== null && start > 0) throw new ClientError('REFUSED', 'Refused', refusal)
    const of = `${options?.expectedViewer}${query.get('q') ?? ''}`
    const items = people.slice(start, start + 2).map(name => ({ id: name, name: `${name} of ${of}` }))
    return { items, nextOffset: start + 2 < people.length ? start + 2 : null }
  })
})
afterEach(() => loadClient.clear())

function People({ q, ...options }: { q?: string; subject?: string; fixed?: boolean }) {
  const all = usePages<'blockedUsers'>(
    start => `/api/beta/blocks?offset=${start}${q ? `&q=${q}` : ''}`,
    options,
  )
  return (
    <>
      <Text testID="rows">{all.rows.map(({ name }) => name.split(' ')[0]).join()}</Text>
      <Text testID="names">{all.rows.map(({ name }) => name).join()}</Text>
      {all.more && <Text onPress={all.more}>More</Text>}
      {all.error && <Text>The list failed</Text>}
      {all.next.error && <Text onPress={() => void all.next.reload()}>The next page failed</Text>}
    </>
  )
}

const list = (viewer = 'mina', props = {}) => (
  <VordaTestProvider viewer={{ id: viewer } as Viewer}>
    <People {...props} />
  </VordaTestProvider>
)
const rows = () => screen.getByTestId('rows').props.children
const turn = () => act(() => new Promise(resolve => setTimeout(resolve)))
async function settle() {
  do await turn()
  while (loadClient.isFetching())
  await turn()
}
const press = async (text: string) => {
  fireEvent.press(screen.getByText(text))
  await settle()
}

test('after a write, all loaded pages are refetched, and no row is lost between two pages', async () => {
  render(list())
  await settle()
  await press('More')
  expect(rows()).toBe('Ada,Ben,Cho,Dee')

  people = ['New', 'Ada', 'Ben', 'Cho', 'Dee', 'Eve']
  afterWrite(loadClient, 'PUT', '/api/beta/users/x/block')
  await settle()
  expect(rows()).toBe('New,Ada,Ben,Cho')

  people = people.filter(name => name !== 'Cho')
  afterWrite(loadClient, 'POST', '/api/something/new')
  await settle()
  expect(rows()).toBe('New,Ada,Ben,Cho')
  refreshMarkedOnFocus(loadClient)
  await settle()
  expect(rows()).toBe('New,Ada,Ben,Dee')
})

test('the next page is requested only once, even if the list is refetched at the same time', async () => {
  render(list())
  await settle()
  let arrive = () => {}
  answers = new Promise(resolve => (arrive = resolve))
  fireEvent.press(screen.getByText('More'))
  expect(screen.queryByText('More')).toBeNull()
  expect(asked()).toEqual(['offset=0', 'offset=2'])
  afterWrite(loadClient, 'PUT', '/api/beta/users/x/block')
  arrive()
  await settle()
  expect(rows()).toBe('Ada,Ben,Cho,Dee')

  answers = new Promise(resolve => (arrive = resolve))
  void loadClient.refetchQueries()
  fireEvent.press(screen.getByText('More'))
  arrive()
  await settle()
  expect(rows()).toBe('Ada,Ben,Cho,Dee,Eve')
  expect(asked().filter(query => query === 'offset=4')).toHaveLength(1)
})

test("when one page can't be reloaded, the others still show their new data", async () => {
  render(list('mina', { subject: 'people' }))
  await settle()
  await press('More')
  const service = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockImplementation(async (path, options) => {
    if (path.includes('offset=0')) throw new ClientError('NETWORK_ERROR', 'Offline', 0)
    return service?.(path, options)
  })
  screen.rerender(list('mina', { subject: 'people', q: '!' }))
  await settle()
  screen.getByText('The list failed')
  expect(screen.getByTestId('names')).toHaveTextContent('Ada of mina,Ben of mina,Cho of mina!,Dee of mina!')
})

test('loaded rows stay on screen when the next page or a refetch fails', async () => {
  render(list())
  await settle()
  await press('More')
  offline = true
  await press('More')
  screen.getByText('The next page failed')
  expect(rows()).toBe('Ada,Ben,Cho,Dee')

  screen.unmount()
  render(list())
  expect(rows()).toBe('Ada,Ben')
  await act(() => loadClient.refetchQueries())
  await settle()
  screen.getByText('The list failed')
  expect(rows()).toBe('Ada,Ben')

  offline = false
  await act(() => loadClient.refetchQueries())
  await settle()
  await press('More')
  expect(rows()).toBe('Ada,Ben,Cho,Dee')

  offline = true
  await press('More')
  offline = false
  jest.mocked(api).mockClear()
  refetchFailedQueries(loadClient)
  await settle()
  expect(rows()).toBe('Ada,Ben,Cho,Dee,Eve')
  expect(asked()).toEqual(['offset=4'])
})

test.each([401, 404])(
  'loaded rows stay on screen when the service refuses the next page with status %i',
  async status => {
    render(list())
    await settle()
    refusal = status
    await press('More')
    screen.getByText('The next page failed')
    expect(rows()).toBe('Ada,Ben')

    refusal = null
    await press('The next page failed')
    refusal = status
    await act(() => loadClient.refetchQueries())
    await settle()
    screen.getByText('The list failed')
    expect(rows()).toBe('Ada,Ben,Cho,Dee')
  },
)

test('a `fixed` list that failed to load offline is loaded when the connection is back', async () => {
  offline = true
  render(list('mina', { fixed: true }))
  await settle()
  expect(screen.getByText('The list failed')).toBeTruthy()
  offline = false
  refetchFailedQueries(loadClient)
  await settle()
  expect(rows()).toBe('Ada,Ben')
})

test('the old rows stay on screen while the list loads for a new search, but not after a change of viewer', async () => {
  render(list('mina', { subject: 'people' }))
  await settle()
  await press('More')
  screen.rerender(list('mina', { subject: 'people', q: '!' }))
  expect(rows()).toBe('Ada,Ben,Cho,Dee')
  await settle()
  expect(rows()).toBe('Ada,Ben,Cho,Dee')
  expect(screen.getByTestId('names')).toHaveTextContent(/^Ada of mina!/)

  offline = true
  screen.rerender(list('mina', { subject: 'people', q: '!!' }))
  await settle()
  screen.getByText('The list failed')
  expect(rows()).toBe('Ada,Ben,Cho,Dee')
  screen.rerender(list('jun', { subject: 'people', q: '!!' }))
  expect(rows()).toBe('')
})
