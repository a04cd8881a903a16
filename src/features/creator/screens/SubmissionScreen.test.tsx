import { act, fireEvent, screen } from '@testing-library/react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import { openPage } from '@/design/fixtures/openPage'
import { SubmissionScreen } from './SubmissionScreen'

jest.mock('@/client/api')

const press = (id: string) => act(async () => fireEvent.press(screen.getByTestId(id)))
const lost = new ClientError('REQUEST_TIMEOUT', 'Too late.', 0)

test('a work whose answers are lost is handed in once, and a refused field is marked until it is edited', async () => {
  const posts: string[] = []
  const stored: Record<string, unknown>[] = []
  let refusal: Error | null = new ClientError('INPUT_INVALID', '', 400, undefined, [
    { path: ['episodeManifest', 0, 'number'], code: 'too_small', message: 'Too small' },
  ])
  jest.mocked(api).mockImplementation(async (path, { method = 'GET', body } = {}) => {
    if (method === 'GET') return stored.map(one => ({ ...one }))
    if (refusal) throw refusal
    posts.push(`${method} ${path}`)
    if (path.endsWith('/submit')) Object.assign(stored[0] ?? {}, { status: 'SUBMITTED' })
    else if (method === 'PATCH') {
      const saved = Object.assign(stored[0] ?? {}, body)
      if (posts.length > 2) return saved
    } else stored.push({ ...(body as object), id: 's1', status: 'DRAFT', reviewNotes: '', assets: [] })
    throw lost
  })
  openPage('/submit', { pages: { submit: SubmissionScreen }, viewer: { id: 'mina' } as Viewer })
  fireEvent.changeText(await screen.findByTestId('field-work-title'), 'Night Bus')
  await press('save-submission')
  screen.getByText('Too small')
  fireEvent.changeText(screen.getByTestId('submission-episode-0-number'), '2')
  expect(screen.queryByText('Too small')).toBeNull()

  refusal = null
  await press('save-submission')
  for (const title of ['Last Bus', 'First Bus']) {
    await act(async () => fireEvent.changeText(screen.getByTestId('field-work-title'), title))
    await press('save-submission')
  }
  await press('submit-intake-review')
  screen.getByText('This submission is read-only at its current status.')
  expect(posts).toEqual([
    'POST /api/submissions',
    'PATCH /api/submissions/s1',
    'PATCH /api/submissions/s1',
    'POST /api/submissions/s1/submit',
  ])
  expect(stored).toMatchObject([{ title: 'First Bus', status: 'SUBMITTED' }])
})

test('a creator whom the service could not be asked about may ask again, not only sign in anew', () => {
  openPage('/submit', { pages: { submit: SubmissionScreen }, error: 'Nobody answers.' })
  screen.getByText('Nobody answers.')
  expect(screen.getByText('Retry')).toBeVisible()
})
