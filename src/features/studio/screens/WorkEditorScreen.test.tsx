import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { loadClient } from '@/client/load/loadClient'
import type { Channel } from '@/contract/channels'
import type { StudioWork } from '@/contract/studioWorks'
import type { Viewer } from '@/contract/viewer'
import { openPage, currentPath } from '@/design/fixtures/openPage'
import { initialMetadata } from '@/rules/studio/workDraft'
import { StudioContext } from '../useStudio'
import { WorkEditorScreen } from './WorkEditorScreen'
import { WorkListScreen } from './WorkListScreen'

jest.mock('@/client/api')

const channel = { id: 'c1', name: 'Socks', handle: 'socks', role: 'OWNER' } as Channel

const EPISODE = {
  id: '0b7e6f0e-5c0e-4b5e-9d53-0f1f6f3f6d10',
  number: 1,
  title: 'Stop 1',
  description: '',
  videoAssetId: null,
  thumbnailAssetId: null,
  free: true,
  releaseAt: '2099-01-01T21:00:00Z',
}

const workOf = (id: string, title: string): StudioWork => ({
  id,
  channelId: 'c1',
  status: 'PUBLISHED',
  version: 1,
  digest: '',
  publishedVersion: 1,
  requestedVersion: null,
  review: null,
  payload: {
    metadata: { ...initialMetadata(), title, slug: id, synopsis: 'It never stops.', rating: '12+' },
    episodes: [EPISODE],
    videos: [],
  },
})

/** Mocks the service. For requests in `lost`, it still stores the change, but the response is lost. */
function mockService(...works: StudioWork[]) {
  const lost: string[] = []
  const writes: string[] = []
  jest.mocked(api).mockImplementation(async (path, { method = 'GET', body } = {}) => {
    const call = `${method} ${path.replace(/^.*\/(works|channels)\//, '')}`
    const work = works.find(({ id }) => path.includes(`/works/${id}`))
    if (method !== 'GET') writes.push(call)
    if (path.endsWith('/pause')) Object.assign(work ?? {}, { status: 'PAUSED' })
    if (path.endsWith('/draft') && work) {
      const { expectedVersion, ...payload } = body as StudioWork['payload'] & {
        expectedVersion: number
      }
      if (expectedVersion !== work.version) throw new ClientError('DRAFT_VERSION_CONFLICT', 'Newer.', 409)
      Object.assign(work, { payload, version: work.version + 1 })
    }
    if (method === 'POST' && path.endsWith('/c1/works')) {
      const metadata = body as StudioWork['payload']['metadata']
      if (works.some(({ id }) => id === metadata.slug))
        throw new ClientError('WORK_SLUG_UNAVAILABLE', '', 409)
      works.push(workOf(metadata.slug, metadata.title))
    }
    if (lost.includes(call)) throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
    if (path.endsWith('/c1/works')) return method === 'GET' ? [...works] : works.at(-1)
    return path.endsWith(`/works/${work?.id}`) || method !== 'GET' ? { ...work } : new Promise(() => {})
  })
  return { lost, writes, works }
}

const press = (id: string) => act(async () => fireEvent.press(screen.getByTestId(id)))
const write = (id: string, text: string) =>
  act(async () => fireEvent.changeText(screen.getByTestId(id), text))

const Works = () => (
  <StudioContext value={{ channel, reload: async () => {} }}>
    <WorkListScreen />
  </StudioContext>
)
const Editor = () => (
  <StudioContext value={{ channel, reload: async () => {} }}>
    <WorkEditorScreen workId="night-bus" />
  </StudioContext>
)

const open = (address: string, writer: string) =>
  openPage(address, {
    pages: { works: Works, 'creator-center/c1/works/[id]': Editor },
    viewer: { id: writer } as Viewer,
  })

test('shows a work as paused even if the response to pausing it was lost', async () => {
  const { lost } = mockService(workOf('night-bus', 'Night Bus'))
  lost.push('POST night-bus/pause')
  open('/creator-center/c1/works/night-bus', 'mina')
  await screen.findByTestId('pause-work')
  await press('pause-work')
  expect(screen.queryByTestId('pause-work')).toBeNull()
  expect(screen.queryByTestId('studio-error')).toBeNull()
})

test('keeps unsaved edits when a reload shows that the work has been paused', async () => {
  const { lost } = mockService(workOf('night-bus', 'Night Bus'))
  open('/creator-center/c1/works/night-bus', 'lea')
  await screen.findByTestId('pause-work')
  lost.push('POST night-bus/pause', 'GET night-bus')
  await press('pause-work')
  await write('work-title', 'Last Bus')
  screen.getByTestId('pause-work')
  lost.length = 0
  void loadClient.invalidateQueries({ predicate: ({ state }) => state.status === 'success' })
  await waitFor(() => expect(screen.queryByTestId('pause-work')).not.toBeOnTheScreen())
  expect(screen.getByTestId('work-title')).toHaveProp('value', 'Last Bus')
})

test('saves further edits after the response to the first save was lost', async () => {
  const { lost, works } = mockService(workOf('night-bus', 'Night Bus'))
  open('/creator-center/c1/works/night-bus', 'jun')
  await screen.findByTestId('work-title')
  lost.push('PUT night-bus/draft', 'GET night-bus')
  await write('work-title', 'Last Bus')
  await press('save-work-draft')
  expect(screen.getAllByTestId('studio-error')).toHaveLength(2)
  lost.length = 0
  await write('work-title', 'First Bus')
  await press('save-work-draft')
  expect(works).toMatchObject([{ version: 3, payload: { metadata: { title: 'First Bus' } } }])
  screen.getByText('All changes saved')
})

test('does not save edits from an earlier session over a newer draft', async () => {
  const { works } = mockService(workOf('night-bus', 'Night Bus'))
  open('/creator-center/c1/works/night-bus', 'kim')
  await screen.findByTestId('work-title')
  await write('work-title', 'Last Bus')
  screen.unmount()
  loadClient.clear()
  works[0] = { ...workOf('night-bus', 'Day Bus'), version: 2 }
  open('/creator-center/c1/works/night-bus', 'kim')
  expect(await screen.findByTestId('work-title')).toHaveProp('value', 'Last Bus')
  await press('save-work-draft')
  expect(works).toMatchObject([{ version: 2, payload: { metadata: { title: 'Day Bus' } } }])
  expect(screen.getByTestId('work-title')).toHaveProp('value', 'Last Bus')
})

test('when the response to a save is lost, shows the draft as saved once it loads again', async () => {
  const { lost } = mockService(workOf('night-bus', 'Night Bus'))
  open('/creator-center/c1/works/night-bus', 'eva')
  await screen.findByTestId('work-title')
  lost.push('PUT night-bus/draft', 'GET night-bus')
  await write('work-title', 'Last Bus')
  await press('save-work-draft')
  screen.getByText('Unsaved changes')
  lost.length = 0
  void loadClient.invalidateQueries({ predicate: ({ state }) => state.status === 'success' })
  await screen.findByText('All changes saved')
  expect(screen.getByText(/Draft v2/)).toBeVisible()
})

test('refuses the release time "9:7", but saves "9:00"', async () => {
  const { writes, works } = mockService(workOf('night-bus', 'Night Bus'))
  open('/creator-center/c1/works/night-bus', 'ana')
  await screen.findByTestId('studio-tab-episodes')
  await press('studio-tab-episodes')
  await write('field-release-time-hh-mm', '9:7')
  screen.getByText('Unsaved changes')
  await press('save-work-draft')
  expect(writes).toEqual([])
  await write('field-release-time-hh-mm', '9:00')
  await press('save-work-draft')
  expect(works[0]?.payload.episodes[0]?.releaseAt).toContain('T09:00:00')
})

test('numbers specials and shorts separately', async () => {
  mockService(workOf('night-bus', 'Night Bus'))
  open('/creator-center/c1/works/night-bus', 'ida')
  await screen.findByTestId('studio-tab-videos')
  for (const id of ['studio-tab-videos', 'add-special', 'button-add-short', 'add-special']) await press(id)
  const heads = [0, 1, 2].map(place => screen.getByTestId(`video-${place}-label`).props.children)
  expect(heads).toEqual(['Specials 1 · Behind the scenes', 'Shorts 1', 'Specials 2 · Behind the scenes'])
})

test('keeps the input for a new work whose address is taken, so that it can be created with another title', async () => {
  const { lost } = mockService(workOf('night-bus', 'Night Bus'))
  open('/works', 'tom')
  await screen.findByTestId('edit-work-night-bus')
  await press('create-work')
  await write('work-title', 'Night Bus')
  await write('field-synopsis', 'Another bus.')
  lost.push('GET c1/works', 'POST c1/works')
  await press('button-create-draft')
  lost.length = 0
  await press('button-create-draft')
  expect(currentPath()).toBe('/works')
  expect(screen.getByTestId('field-synopsis')).toHaveProp('value', 'Another bus.')

  await write('work-title', 'Day Bus')
  await press('button-create-draft')
  expect(currentPath()).toBe('/creator-center/c1/works/day-bus')
  act(() => router.back())
  await press('edit-work-night-bus')
  expect(currentPath()).toBe('/creator-center/c1/works/night-bus')
})
