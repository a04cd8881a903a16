import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import type { Viewer } from '@/contract/viewer'
import type { WorkAsset } from '@/contract/workAssets'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { openPage } from '@/design/fixtures/openPage'
import { ToastProvider } from '@/design/toast/ToastProvider'
import { setFileContent, setNextPickedFile } from '@/platform/picker/fake'
import { ProfileSheet } from './ProfileSheet'

jest.mock('@/client/api')

const viewer = { id: 'mina', name: 'Mina', profileImageUrl: 'old.jpg' } as Viewer

/** Mocks a service that carries out all writes, but loses the responses to the first `losses`. */
function openService(losses = 0) {
  const held = { ...viewer }
  const pictures: Partial<WorkAsset>[] = []
  const writes: string[] = []
  jest.mocked(api).mockImplementation(async (path, { method = 'GET', body } = {}) => {
    if (method === 'GET') return path === '/api/me' ? { ...held } : [...pictures]
    writes.push(path)
    if (path.endsWith('/assets')) {
      pictures.push({ id: 'cut', sourceAssetId: 'sent', status: 'READY', previewUrl: 'new.jpg' })
    } else if (path.endsWith('/image')) {
      const { profileAssetId } = body as { profileAssetId: string | null }
      held.profileImageUrl = profileAssetId === 'cut' ? 'new.jpg' : null
    } else Object.assign(held, body)
    if (writes.length <= losses) throw new ClientError('NETWORK_ERROR', 'The answer is lost.', 0)
    return path.endsWith('/assets') ? { id: 'sent' } : { ...held, imageUrl: held.profileImageUrl }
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

test('shows an error when the response to a picture upload is lost, and saves the picture after a second try', async () => {
  const { held, writes } = openService(1)
  const onSaved = openSheet()
  const choose = async () => {
    setFileContent('file:new', 'a picture')
    setNextPickedFile({ uri: 'file:new', name: 'new.jpg', type: 'image/jpeg', size: 9 })
    const button = await screen.findByRole('button', { name: 'Change profile picture', disabled: false })
    await act(async () => fireEvent.press(button))
  }
  await choose()
  await screen.findByText(/Please try again/)
  expect(screen.getByTestId('profile-save')).toBeDisabled()
  await choose()
  fireEvent.press(await screen.findByRole('button', { name: 'Save', disabled: false }, { timeout: 8000 }))
  await screen.findByText('Profile saved.')
  expect(onSaved).toHaveBeenCalled()
  expect(held).toMatchObject({ name: 'Mina', profileImageUrl: 'new.jpg' })
  expect(writes).toEqual(['/api/beta/profile/assets', '/api/beta/profile/assets', '/api/beta/profile/image'])
})

test.each([
  ['saves a new name without changing the picture', ' Mina Kang ', { name: 'Mina Kang' }, '/api/me'],
  [
    'removes the picture without changing the name',
    null,
    { profileImageUrl: null },
    '/api/beta/profile/image',
  ],
])('the profile sheet %s', async (_, name, changes, path) => {
  const { held, writes } = openService()
  openSheet()
  if (name) fireEvent.changeText(screen.getByTestId('profile-name-input'), name)
  else fireEvent.press(screen.getByTestId('profile-photo-remove'))
  expect(screen.queryAllByTestId('profile-photo-remove')).toHaveLength(name ? 1 : 0)
  fireEvent.press(screen.getByTestId('profile-save'))
  await screen.findByText('Profile saved.')
  expect(held).toMatchObject({ ...viewer, ...changes })
  expect(writes).toEqual([path])
})

test('the profile sheet asks for a name instead of saving an empty one', async () => {
  const { writes } = openService()
  openSheet()
  fireEvent.changeText(screen.getByTestId('profile-name-input'), ' ')
  fireEvent.press(screen.getByTestId('profile-save'))
  expect(await screen.findByText('Enter your name.')).toBeOnTheScreen()
  expect(writes).toEqual([])
})

test('the save button is enabled only if the typed name differs from the latest loaded name', () => {
  function Page() {
    const [name, setName] = useState(viewer.name)
    return (
      <VordaTestProvider viewer={{ ...viewer, name }}>
        <Text onPress={() => setName('Mina Kang')}>Read again</Text>
        <ProfileSheet visible onClose={() => {}} />
      </VordaTestProvider>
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
