import { fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Modal } from 'react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { PlaybackSettings, type PlaybackSettingsProps } from './PlaybackSettings'
import type { SubtitleState } from '@/features/playback/SubtitleState'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const subtitles: SubtitleState = {
  text: '',
  ready: true,
  preference: { language: 'ko', enabled: true, size: 'M' },
  activeLanguage: 'ko',
  missingPreferredLanguage: false,
  tracks: [{ language: 'ko' }, { language: 'es', autoTranslated: true }],
  loading: false,
  error: false,
  storageError: false,
  change: () => {},
  retry: () => {},
}
const missing = {
  preference: { language: 'ja', enabled: true, size: 'M' },
  activeLanguage: null,
  missingPreferredLanguage: true,
} as const

function Settings(options: Partial<PlaybackSettingsProps>) {
  const [open, setOpen] = useState(false)
  return (
    <VordaTestProvider>
      <PlaybackSettings
        subtitles={subtitles}
        open={open}
        onOpen={setOpen}
        speed={{ value: 1, change: () => {} }}
        audio={{ value: null, tracks: [], change: () => {} }}
        {...options}
      />
    </VordaTestProvider>
  )
}

const gear = () => screen.getByRole('button', { name: /^Playback settings/ })
const row = (name: RegExp) => screen.getByRole('button', { name })

function openSheet(options: Partial<PlaybackSettingsProps> = {}) {
  render(<Settings {...options} />)
  fireEvent.press(gear())
}

test.each<[string, Partial<SubtitleState> | null]>([
  ['한국어', {}],
  ['Not loaded', { error: true }],
  ['No 日本語', missing],
  ['Off', { ...missing, tracks: [] }],
  ['Off', { ready: false }],
  ['Off', null],
])('labels the settings button with the subtitle status "%s"', (status, state) => {
  render(<Settings subtitles={state && { ...subtitles, ...state }} />)
  expect(gear()).toHaveAccessibleName(`Playback settings · Subtitles · ${status}`)
})

test('shows an arrow below the settings until the viewer has scrolled to the last one', () => {
  openSheet()
  const list = screen.getByTestId('settings-list')
  const more = () => screen.queryByTestId('more-settings') !== null
  fireEvent(list, 'layout', { nativeEvent: { layout: { height: 250 } } })
  fireEvent(list, 'contentSizeChange', 400, 240)
  expect(more()).toBe(false)
  fireEvent(list, 'contentSizeChange', 400, 360)
  expect(more()).toBe(true)
  fireEvent.scroll(list, { nativeEvent: { contentOffset: { y: 110 } } })
  expect(more()).toBe(false)
})

test('opens one list of choices at a time, and none when the sheet is opened again', () => {
  const change = jest.fn()
  openSheet({ speed: { value: 1.5, change } })
  fireEvent.press(row(/^Audio/))
  fireEvent.press(row(/^Playback speed/))
  expect(screen.getAllByRole('radio')).toHaveLength(5)
  expect(screen.getByRole('radio', { checked: true })).toHaveAccessibleName('1.5×')
  fireEvent.press(screen.getByRole('radio', { name: 'Normal' }))
  expect(change).toHaveBeenCalledWith(1)

  fireEvent.press(row(/^Audio/))
  fireEvent(screen.UNSAFE_getByType(Modal), 'requestClose')
  expect(screen.queryByText('Playback')).toBeNull()
  fireEvent.press(gear())
  expect(screen.queryByRole('radio')).toBeNull()
})

test('offers only "Auto" when the video has no audio tracks, and selecting "Auto" changes nothing', () => {
  const change = jest.fn()
  openSheet({ audio: { value: null, tracks: [], change } })
  fireEvent.press(row(/^Audio/))
  fireEvent.press(screen.getByRole('radio', { name: 'Auto' }))
  expect(change).not.toHaveBeenCalled()
})

test('says that the preferred subtitle language is missing, and turns subtitles on when another language is selected', () => {
  const change = jest.fn()
  openSheet({ subtitles: { ...subtitles, ...missing, change } })
  expect(screen.getByText(/^Your preferred 日本語 subtitles are unavailable/)).toBeOnTheScreen()
  const language = () => row(/^Subtitle language/)
  expect(language()).toHaveTextContent(/日本語 · Unavailable/)

  fireEvent.press(language())
  expect(screen.getByRole('radio', { name: '日本語 · Unavailable' })).toBeDisabled()
  fireEvent.press(screen.getByRole('radio', { name: 'Español · Auto-translated' }))
  fireEvent.press(language())
  fireEvent.press(screen.getByRole('radio', { name: 'Off' }))
  expect(change.mock.calls).toEqual([[{ language: 'es', enabled: true }], [{ enabled: false }]])
})

test('shows that the subtitle settings are loading until the stored preferences are known', () => {
  openSheet({ subtitles: { ...subtitles, ready: false, error: true } })
  expect(screen.getByText('Loading your preferences…')).toBeOnTheScreen()
  expect(screen.queryByText(/^Subtitle/)).toBeNull()
})
