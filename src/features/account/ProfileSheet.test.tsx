import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import type { WorkAsset } from '@/contract/workAssets'
import { InVorda } from '@/design/fixtures/InVorda'
import { openPage } from '@/design/fixtures/openPage'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { holdFile, pickNext } from '@/platform/picker/fake'
import { ProfileSheet } from './ProfileSheet'

jest.mock('@/client/api')

const viewer = { id: 'mina', name: 'Mina', profileImageUrl: 'old.jpg' } as Viewer

/** The service's work is done; where `lossy`, no write is answered, and every other look at the pictures is lost. */
function openService(lossy: boolean) {
  const held = { ...viewer }
  const pictures: Partial<WorkAsset>[] = []
  const writes: string[] = []
  const lost = () => new ClientError('NETWORK_ERROR', 'The answer is lost.', 0)
  let looks = 0
  jest.mocked(api).mockImplementation(async (path, { method = 'GET', body } = {}) => {
    if (method === 'GET' && path === '/api/me') return { ...held }
    if (method === 'GET') {
      looks += 1
      if (lossy && looks % 2 === 0) throw lost()
      return [...pictures]
    }
    writes.push(path)
    if (path.endsWith('/assets')) {
      const displayName = 'new.jpg'
      pictures.push({
        id: 'cut',
        sourceAssetId: 'sent',
        displayName,
        status: 'READY',
        previewUrl: displayName,
      })
    } else if (path.endsWith('/image')) {
      const { profileAssetId } = body as { profileAssetId: string | null }
      held.profileImageUrl = profileAssetId === 'cut' ? 'new.jpg' : null
    } else Object.assign(held, body)
    if (lossy) throw lost()
    return path.endsWith('/assets') ? { id: 'sent', displayName: 'new.jpg' } : { ...held }
  })
  return { held, writes }
}

function openSheet() {
  const onSaved = jest.fn()
  const index = () => (
    <ToastProvider>
      <ProfileSheet visible onSaved={onSaved} onClose={() => {}} />
    </ToastProvider>
  )
  openPage('/', { pages: { index }, viewer })
  return onSaved
}

test('a new picture is sent once and saved, though no answer arrives', async () => {
  const { held, writes } = openService(true)
  const onSaved = openSheet()
  holdFile('file:new', 'a picture')
  pickNext({ uri: 'file:new', name: 'new.jpg', type: 'image/jpeg', size: 9 })
  fireEvent.press(screen.getByRole('button', { name: 'Change profile picture' }))
  const save = screen.getByTestId('profile-save')
  await screen.findByRole('button', { name: 'Save', disabled: false }, { timeout: 8000 })
  fireEvent.press(save)
  await screen.findByText('Profile saved.')
  expect(onSaved).toHaveBeenCalled()
  expect(held).toMatchObject({ name: 'Mina', profileImageUrl: 'new.jpg' })
  expect(writes).toEqual(['/api/beta/profile/assets', '/api/beta/profile/image'])
})

test.each([
  ['a new name leaves the picture as it is', ' Mina Kang ', { name: 'Mina Kang' }, '/api/me'],
  ['a picture that goes leaves the name', null, { profileImageUrl: null }, '/api/beta/profile/image'],
])('%s', async (_, name, changes, path) => {
  const { held, writes } = openService(false)
  openSheet()
  if (name) fireEvent.changeText(screen.getByTestId('profile-name-input'), name)
  else fireEvent.press(screen.getByTestId('profile-photo-remove'))
  fireEvent.press(screen.getByTestId('profile-save'))
  await screen.findByText('Profile saved.')
  expect(held).toMatchObject({ ...viewer, ...changes })
  expect(writes).toEqual([path])
})

test('a picture that turns out to be saved does not pass for the name that was to follow it', async () => {
  openService(false)
  const answer = jest.mocked(api).getMockImplementation()
  let isServiceThere = true
  jest.mocked(api).mockImplementation(async (path, options = {}) => {
    if (path.endsWith('/image')) isServiceThere = false
    const given = await answer?.(path, options)
    if (!isServiceThere) throw new ClientError('NETWORK_ERROR', 'The answer is lost.', 0)
    return given
  })
  openSheet()
  fireEvent.changeText(screen.getByTestId('profile-name-input'), 'Mina Kang')
  fireEvent.press(screen.getByTestId('profile-photo-remove'))
  jest.useFakeTimers()
  fireEvent.press(screen.getByTestId('profile-save'))
  await act(() => jest.advanceTimersByTimeAsync(20_000))
  screen.getByText(/Please try again/)
  isServiceThere = true
  await act(() => jest.advanceTimersByTimeAsync(6000))
  expect(screen.getByText(/Please try again/)).toBeVisible()
  jest.useRealTimers()
})

test('once a name turns out to be saved, the earlier one can be saved again', () => {
  function Page() {
    const [name, setName] = useState(viewer.name)
    return (
      <InVorda viewer={{ ...viewer, name }}>
        <Text onPress={() => setName('Mina Kang')}>Read again</Text>
        <ProfileSheet visible onClose={() => {}} />
      </InVorda>
    )
  }
  openPage('/', { pages: { index: Page } })
  const field = screen.getByTestId('profile-name-input')
  fireEvent.changeText(field, 'Mina Kang')
  fireEvent.press(screen.getByText('Read again', { includeHiddenElements: true }))
  expect(screen.getByTestId('profile-save')).toBeDisabled()
  fireEvent.changeText(field, 'Mina')
  expect(screen.getByTestId('profile-save')).toBeEnabled()
})
