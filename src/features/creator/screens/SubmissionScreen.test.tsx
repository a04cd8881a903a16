import { act, fireEvent, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import { openPage, currentPath } from '@/design/fixtures/openPage'
import { appActivity } from '@/platform/appActivity/fake'
import { answerDialogs, asked } from '@/platform/dialogs/fake'
import { setFileContent, setNextPickedFile } from '@/platform/picker/fake'
import { SubmissionScreen } from './SubmissionScreen'

jest.mock('@/client/api')
jest.mock('@/platform/dialogs', () => jest.requireActual('@/platform/dialogs/fake'))

const press = (id: string) => act(async () => fireEvent.press(screen.getByTestId(id)))
const write = (id: string, text: string) =>
  act(async () => fireEvent.changeText(screen.getByTestId(id), text))

const open = (id: string) =>
  openPage('/submit', { pages: { submit: SubmissionScreen }, viewer: { id } as Viewer })

const VIDEO = { id: 'f1', displayName: 'bus.mp4', kind: 'VIDEO', status: 'READY' }

/**
 * Mocks the service. While `weather.lost` is true, each request is carried out but then fails, as if its
 * response was lost.
 */
function mockService() {
  const stored: Record<string, unknown>[] = []
  const posts: string[] = []
  let arrive = () => {}
  const arrival = new Promise<void>(resolve => (arrive = resolve))
  const weather: { failure: Error | null; lost: boolean } = { failure: null, lost: false }
  jest.mocked(api).mockImplementation(async (path, { method = 'GET', body } = {}) => {
    if (weather.failure) throw weather.failure
    if (method === 'POST') posts.push(path)
    const [first = {}] = stored
    if (path.endsWith('/submit')) Object.assign(first, { status: 'SUBMITTED' })
    else if (method === 'PATCH') Object.assign(first, body)
    else if (path === '/api/uploads') {
      await arrival
      const work = stored.find(({ id }) => id === (body as FormData).get('submissionId'))
      Object.assign(work ?? {}, { assets: [VIDEO] })
    } else if (method === 'POST') {
      const made = { id: `s${stored.length}`, status: 'DRAFT', reviewNotes: '', assets: [] }
      stored.unshift({ ...(body as object), ...made })
    }
    if (weather.lost) throw new ClientError('REQUEST_FAILED', 'The service is unavailable.', 503)
    return method === 'GET' ? stored.map(one => ({ ...one })) : { ...stored[0] }
  })
  return { stored, posts, weather, arrive: () => arrive() }
}

test('submits a work only once, with its latest title, when responses are lost', async () => {
  const { stored, posts, weather } = mockService()
  open('mina')
  await screen.findByTestId('field-work-title')
  await write('field-work-title', 'Night Bus')
  jest.mocked(api).mockResolvedValueOnce([])
  weather.lost = true
  await press('save-submission')
  await write('field-work-title', 'Last Bus')
  await press('save-submission')
  weather.lost = false
  await press('save-submission')
  expect(stored).toMatchObject([{ title: 'Last Bus' }])
  await write('field-work-title', 'First Bus')
  expect(screen.getByTestId('submit-intake-review')).toBeDisabled()
  await press('save-submission')

  const answer = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockImplementationOnce(async (...call) => {
    await answer?.(...call)
    throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
  })
  await press('submit-intake-review')
  screen.getByText('This submission is read-only at its current status.')
  expect(posts).toEqual(['/api/submissions', '/api/submissions/s0/submit'])
})

test('saves what the creator has entered in each field, and then offers an empty form for another work', async () => {
  const { stored } = mockService()
  open('noa')
  await screen.findByTestId('field-work-title')
  await press('button-add-episode')
  await press('button-add-episode')
  for (const [field, text] of [
    ['field-work-title', 'Night Bus'],
    ['field-creator-or-studio', 'Rain Street'],
    ['field-rights-holder', 'Noa Kim'],
    ['field-synopsis', 'A bus that never stops.'],
    ['field-source-evidence-record-id', 'REC-1'],
    ['field-your-notes-for-reviewers', 'The sound is not final.'],
    ['submission-episode-0-title', 'Gone'],
    ['submission-episode-1-title', 'The depot'],
    ['submission-episode-2-title', 'The last stop'],
    ['submission-episode-2-rights', 'REC-2'],
  ] as const)
    await write(field, text)
  const onBehalf = 'toggle-submitting-on-behalf-of-someone-else'
  await press(onBehalf)
  expect(screen.getByTestId(onBehalf)).toBeChecked()
  await press(onBehalf)
  expect(screen.getByTestId(onBehalf)).not.toBeChecked()
  await act(async () => fireEvent.press(screen.getAllByText('Remove episode')[0]!))
  await press('save-submission')
  expect(stored).toMatchObject([
    {
      title: 'Night Bus',
      creatorName: 'Rain Street',
      rightsHolder: 'Noa Kim',
      synopsis: 'A bus that never stops.',
      sourceReference: 'REC-1',
      notes: 'The sound is not final.',
      episodeManifest: [
        { title: 'The depot', rightsReference: '' },
        { title: 'The last stop', rightsReference: 'REC-2' },
      ],
    },
  ])
  await press('button-new-submission')
  expect(screen.getByTestId('field-work-title')).toHaveProp('value', '')
})

test('shows changes from another device after a refresh or a return to the app, but keeps unsaved input', async () => {
  const { stored } = mockService()
  open('ines')
  await screen.findByTestId('field-work-title')
  await write('field-work-title', 'Night Bus')
  await press('save-submission')
  const refreshList = () => press('button-refresh-submissions')
  const refresh = async (title: string, read: () => Promise<unknown> = refreshList) => {
    Object.assign(stored[0] ?? {}, { title })
    await read()
    await screen.findByText(`${title} · Draft`)
  }
  await refresh('Last Bus')
  expect(screen.getByTestId('field-work-title')).toHaveProp('value', 'Last Bus')
  await refresh('Dawn Bus', async () => act(() => appActivity.change(true)))
  expect(screen.getByTestId('field-work-title')).toHaveProp('value', 'Dawn Bus')
  await write('field-work-title', 'First Bus')
  await refresh('No Bus')
  expect(screen.getByTestId('field-work-title')).toHaveProp('value', 'First Bus')
})

test('reopening a submission shows the texts that were saved last, even if the list could not be reloaded', async () => {
  mockService()
  open('sora')
  await screen.findByTestId('field-work-title')
  await write('field-work-title', 'Night Bus')
  await press('save-submission')
  const answer = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockImplementation(async (path, call) => {
    if (!call?.body) throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
    return answer?.(path, call)
  })
  await write('field-work-title', 'Last Bus')
  await press('save-submission')
  await press('submission-s0')
  expect(screen.getByTestId('field-work-title')).toHaveProp('value', 'Last Bus')
})

test('after a request for changes, the creator can add a video to an episode and submit the work again', async () => {
  const { stored, posts } = mockService()
  const status = 'CHANGES_REQUESTED'
  stored.push({ id: 's0', title: 'Night Bus', status, reviewNotes: 'No video.', assets: [VIDEO] })
  open('eva')
  await screen.findByTestId('submission-s0')
  await press('submission-s0')
  screen.getByText('No video.')
  await press('submission-episode-0-video')
  await press('submission-episode-0-video-option-f1')
  await press('save-submission')
  expect(stored[0]?.episodeManifest).toMatchObject([{ videoAssetId: 'f1' }])
  await press('submit-intake-review')
  expect(posts).toEqual(['/api/submissions/s0/submit'])
})

test('shows the error of a refused field until the field is edited', async () => {
  const { weather } = mockService()
  open('jun')
  await screen.findByTestId('field-work-title')
  weather.failure = new ClientError('INPUT_INVALID', '', 400, undefined, [
    { path: ['episodeManifest', 0, 'number'], code: 'too_small', message: 'Too small' },
  ])
  await press('save-submission')
  screen.getByText('Too small')
  await write('submission-episode-0-number', '2')
  expect(screen.queryByText('Too small')).toBeNull()
})

test('submits nothing while a file is being uploaded, and lists the file afterwards', async () => {
  const { posts, arrive } = mockService()
  open('ana')
  await screen.findByTestId('field-work-title')
  await write('field-work-title', 'Night Bus')
  await press('save-submission')
  setFileContent('file://bus.mp4', 'film')
  setNextPickedFile({ uri: 'file://bus.mp4', name: 'bus.mp4', size: 4, type: 'video/mp4' })
  await press('media-select-file')
  await press('media-upload')
  await press('submit-intake-review')
  await press('choice-upload-kind')
  expect(screen.queryByTestId('choice-upload-kind-option-IMAGE')).toBeNull()
  answerDialogs(0)
  await press('submission-s0')
  expect(asked).toHaveLength(1)
  expect(posts).toEqual(['/api/submissions', '/api/uploads'])

  arrive()
  await screen.findByText('bus.mp4 · VIDEO · READY')
  expect(screen.getByTestId('media-upload')).toBeDisabled()
})

test('asks before a work is submitted without the file that was chosen for it', async () => {
  const { posts } = mockService()
  open('yuna')
  await screen.findByTestId('field-work-title')
  await write('field-work-title', 'Night Bus')
  await press('save-submission')
  setNextPickedFile({ uri: 'file://bus.mp4', name: 'bus.mp4', size: 4, type: 'video/mp4' })
  await press('media-select-file')
  answerDialogs(0, 1)
  await press('submit-intake-review')
  expect(posts).toEqual(['/api/submissions'])
  await press('submit-intake-review')
  expect(posts).toEqual(['/api/submissions', '/api/submissions/s0/submit'])
  expect(screen.queryByText(/bus\.mp4/)).not.toBeOnTheScreen()
})

test('deletes input that the viewer discards, but keeps input that is already being sent', async () => {
  const { posts } = mockService()
  openPage('/', { pages: { index: () => null, submit: SubmissionScreen }, viewer: { id: 'tom' } as Viewer })
  async function visit() {
    await act(async () => router.push('/submit'))
    await screen.findByTestId('field-work-title')
  }
  const leave = (answer: number) =>
    act(async () => {
      answerDialogs(answer)
      router.back()
    })
  const holds = (title: string) => expect(screen.getByTestId('field-work-title')).toHaveProp('value', title)
  await visit()
  await write('field-work-title', 'Night Bus')
  await leave(0)
  expect(asked.at(-1)?.message).toBe('What you wrote will be lost.')
  holds('Night Bus')
  answerDialogs(0)
  await press('button-new-submission')
  holds('Night Bus')
  await leave(1)
  await visit()
  holds('')

  await write('field-work-title', 'Last Bus')
  let answer = () => {}
  const late = new Promise<void>(resolve => (answer = resolve))
  const service = jest.mocked(api).getMockImplementation()
  jest.mocked(api).mockImplementationOnce((...call) => late.then(() => service?.(...call)))
  await press('save-submission')
  await leave(1)
  expect(asked.at(-1)?.message).toBe('It is already being sent and may still go through.')
  expect(currentPath()).toBe('/')
  await visit()
  holds('Last Bus')
  await press('save-submission')
  await act(async () => answer())
  await screen.findByText('Draft · Saved')
  expect(posts).toEqual(['/api/submissions'])
})

test("offers a retry button when the viewer's data could not be loaded", () => {
  openPage('/submit', { pages: { submit: SubmissionScreen }, failure: new Error('Nobody answers.') })
  screen.getByText('Nobody answers.')
  expect(screen.getByText('Retry')).toBeVisible()
})
