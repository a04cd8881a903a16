import { act, renderHook } from '@testing-library/react-native'
import { retryQueue } from '@/client/retryQueue'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { createVideoPlayer } from '@/platform/video/fake'
import { createStore } from '@/rules/createStore'
import type { SubtitleCue } from '@/rules/playback/parseSubtitleVtt'
import type { SubtitlePreference } from '@/rules/playback/subtitlePreference'
import * as files from './parts/subtitleFiles'
import { useEpisodeSubtitles } from './useEpisodeSubtitles'
import { useSpecialSubtitles } from './useSpecialSubtitles'

jest.mock('./parts/subtitleFiles', () => ({
  loadSubtitleCues: jest.fn(),
  loadSpecialSubtitleCues: jest.fn(),
  readSubtitlePreference: jest.fn(),
  saveSubtitlePreference: jest.fn(async () => {}),
}))

const SOURCE = {
  episodeId: 'e1',
  mediaVersionId: 'v1',
  subtitles: ['en', 'ja'].map(language => ({ language, url: `/subtitles/${language}` })),
}
const cue = (text: string): SubtitleCue[] => [{ start: 1, end: 3, text }]
const load = async ({ language }: { language: string }) => cue(language)

async function open(
  useHook: typeof useEpisodeSubtitles,
  stored: Record<string, unknown> | null = null,
  early: Partial<SubtitlePreference> | null = null,
) {
  jest.mocked(files.readSubtitlePreference).mockResolvedValue(stored)
  jest.mocked(files.saveSubtitlePreference).mockClear()
  const player = createVideoPlayer()
  const shown = jest.fn()
  const jumps = createStore(0)
  const onJump = (listener: (seconds: number) => void) => jumps.subscribe(() => listener(jumps.get()))
  const { result } = renderHook(() => useHook(SOURCE, player, shown, onJump), { wrapper: VordaTestProvider })
  expect(result.current.ready).toBe(false)
  if (early) act(() => result.current.change(early))
  await act(async () => {})
  return { player, shown, seek: jumps.set, now: () => result.current }
}

beforeEach(() => {
  jest.mocked(files.loadSubtitleCues).mockImplementation(load)
  jest.mocked(files.loadSpecialSubtitleCues).mockImplementation(load)
})

test('shows the subtitle of the current position, also after a seek, and none after the end', async () => {
  const { player, shown, seek, now } = await open(useEpisodeSubtitles)
  expect(shown).toHaveBeenLastCalledWith(true)
  expect(now().text).toBe('')
  player.currentTime = 2
  act(() => player.emit('timeUpdate', { currentTime: 2 }))
  expect(now().text).toBe('en')
  act(() => seek(9))
  expect(now().text).toBe('')
  act(() => seek(1))
  expect(now().text).toBe('en')
  act(() => player.emit('playToEnd'))
  expect(now().text).toBe('')
})

test('after the subtitle language changes, the old subtitles stay hidden even if the new ones fail to load', async () => {
  const { seek, shown, now } = await open(useEpisodeSubtitles)
  act(() => seek(2))
  jest.mocked(files.loadSubtitleCues).mockRejectedValueOnce(new Error('away'))
  act(() => now().change({ language: 'ja' }))
  expect(now()).toMatchObject({ text: '', loading: true, activeLanguage: 'ja' })
  await act(async () => {})
  expect(now()).toMatchObject({ text: '', loading: false, error: true })
  expect(shown).toHaveBeenLastCalledWith(false)
  await act(async () => now().retry())
  act(() => seek(2))
  expect(now()).toMatchObject({ text: 'ja', error: false })
})

test('loads subtitles again after a lost response, but not when they no longer exist', async () => {
  const ask = jest.mocked(files.loadSubtitleCues).mockRejectedValue(new Error('away'))
  const { seek, now } = await open(useEpisodeSubtitles)
  await act(async () => retryQueue.resume())
  expect(now().error).toBe(true)
  ask.mockImplementation(load)
  await act(async () => retryQueue.resume())
  act(() => seek(2))
  expect(now()).toMatchObject({ text: 'en', error: false })

  ask.mockRejectedValueOnce(Object.assign(new Error('gone'), { status: 404 }))
  await act(async () => now().change({ language: 'ja' }))
  await act(async () => retryQueue.resume())
  expect(now().error).toBe(true)
})

test('if the chosen subtitle language is missing, an episode shows no subtitles, but a special video shows another language', async () => {
  const stored = { language: 'ko', enabled: true, size: 'M' }
  expect((await open(useEpisodeSubtitles, stored)).now().activeLanguage).toBeNull()
  expect((await open(useSpecialSubtitles, stored)).now().activeLanguage).toBe('en')
})

test('does not store a language that was picked for a special video', async () => {
  const { now } = await open(useSpecialSubtitles, { language: 'en', enabled: true, size: 'M' })
  await act(async () => now().change({ language: 'ja' }))
  await act(async () => now().change({ size: 'L' }))
  expect(now().activeLanguage).toBe('ja')
  expect(files.saveSubtitlePreference).toHaveBeenLastCalledWith({ language: 'en', enabled: true, size: 'L' })
})

test('keeps a subtitle size that was chosen before the stored preferences had loaded', async () => {
  const stored = { language: 'ja', enabled: true, size: 'S' }
  const { now } = await open(useEpisodeSubtitles, stored, { size: 'L' })
  expect(now()).toMatchObject({ ready: true, activeLanguage: 'ja', preference: { size: 'L' } })
  expect(files.saveSubtitlePreference).toHaveBeenLastCalledWith({ ...stored, size: 'L' })
})
