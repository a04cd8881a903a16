import { act, renderHook } from '@testing-library/react-native'
import type { ReactNode } from 'react'
import type { Viewer } from '@/contract/viewer'
import { createVordaStore } from './context/createVordaStore'
import { VordaContext } from './context/vordaContext'
import { useMediaSource, type MediaPurpose } from './useMediaSource'

const store = createVordaStore('en', {
  setLocale: async () => {},
  refresh: async () => true,
  storeViewer: () => {},
  resetSession: () => {},
})
const viewer = (id: string) => ({ id, name: id }) as Viewer
let vorda = store.get()
const become = (id: string | null) => {
  store.set({ viewer: id ? viewer(id) : null, ready: true })
  vorda = store.get()
}
beforeEach(() => become('mina'))

const wrapper = ({ children }: { children: ReactNode }) => (
  <VordaContext value={vorda}>{children}</VordaContext>
)
const show = (value: string, purpose: MediaPurpose) =>
  renderHook((address: string) => useMediaSource(address, null, purpose), { initialProps: value, wrapper })
const settle = () => act(async () => {})

test('a picture from the service shows at once when its screen opens again, but not after a change of viewer', async () => {
  const first = show('/media/poster.webp', 'image')
  expect(first.result.current).toBeNull()
  await settle()
  const source = first.result.current
  expect(source?.headers).toMatchObject({ 'X-Vorda-Viewer': 'mina' })
  first.unmount()

  const second = show('/media/poster.webp', 'image')
  expect(second.result.current).toBe(source)
  await settle()
  expect(second.result.current).toBe(source)

  become(null)
  second.rerender('/media/poster.webp')
  expect(second.result.current).toBeNull()
  await settle()
  expect(second.result.current?.headers).not.toHaveProperty('X-Vorda-Viewer')
})

test('a video whose URL was issued to one viewer does not load for the next viewer', () => {
  const { result, rerender } = show('https://stream.vorda.test/1.m3u8', 'playback')
  const source = result.current
  expect(source).toEqual({ uri: 'https://stream.vorda.test/1.m3u8' })
  rerender('https://stream.vorda.test/1.m3u8')
  expect(result.current).toBe(source)

  become('jun')
  rerender('https://stream.vorda.test/1.m3u8')
  expect(result.current).toBeNull()
  rerender('https://stream.vorda.test/2.m3u8')
  expect(result.current).toEqual({ uri: 'https://stream.vorda.test/2.m3u8' })
})

test('after the viewer has signed out and in again, a video loads only with the new session', async () => {
  const { result, rerender } = show('/media/episode.mp4', 'playback')
  await settle()
  expect(result.current).not.toBeNull()
  for (const id of [null, 'mina']) {
    become(id)
    rerender('/media/episode.mp4')
    expect(result.current).toBeNull()
  }
  await settle()
  expect(result.current?.headers).toMatchObject({ 'X-Vorda-Viewer': 'mina' })
})

test('a picture with an invalid URL is not loaded', () => {
  expect(show('javascript:alert(1)', 'image').result.current).toBeNull()
})
