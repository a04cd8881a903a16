import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { ClientError } from '@/client/http/ClientError'
import type { PublicConfig, Viewer } from '@/contract/viewer'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { mockResponses, asked, openPage } from '@/design/fixtures/openPage'
import { appActivity } from '@/platform/appActivity/fake'
import { AttendancePromptSheet } from './AttendancePromptSheet'
import { AttendanceProvider } from './AttendanceProvider'
import { attendance } from './fixtures/attendance'

jest.mock('@/client/api')
jest.mock('./firstContent', () => ({ useFirstContentShown: () => true }))

const status = {
  ...attendance,
  timeZoneSet: false,
  streakDay: 7,
  claimedDays: [1, 2, 3, 4, 5, 6],
  todayCoins: 60,
  tomorrowCoins: 10,
}
const config = { attendance: true } as PublicConfig
const nothing = () => {}
function Home() {
  const [viewer, setViewer] = useState({ id: 'v1' } as Viewer)
  return (
    <VordaTestProvider viewer={viewer} config={config}>
      <Text onPress={() => setViewer({ id: 'v2' } as Viewer)}>Next account</Text>
      <AttendanceProvider>
        <AttendancePromptSheet
          visible
          context={{ target: null, resume: null }}
          onClose={nothing}
          onShown={nothing}
          onGo={nothing}
        />
      </AttendanceProvider>
    </VordaTestProvider>
  )
}

test('shows the coins of a check-in whose response was lost, but not in another account', async () => {
  const lost = { '/attendance': status, '/claims': new ClientError('NETWORK_ERROR', '', 0) }
  openPage('/', { pages: { index: Home }, answers: lost })
  async function checkIn() {
    const button = await screen.findByTestId('attendance-prompt-claim')
    await act(async () => fireEvent.press(button))
  }
  await checkIn()
  await screen.findByTestId('attendance-prompt-error')
  expect(asked('/claims')[0]?.[1]?.body).toEqual({ timeZone: 'Asia/Seoul' })
  mockResponses({ ...lost, '/attendance': { ...status, claimedToday: true }, '/wallet': { balance: 180 } })
  await checkIn()
  expect(await screen.findByText(/140/)).toBeTruthy()
  expect(screen.getByText('180')).toBeTruthy()

  mockResponses({ '/attendance': { ...status, todayCoins: 35 } })
  fireEvent.press(screen.getByText('Next account', { includeHiddenElements: true }))
  expect(await screen.findByText('Get 35 coins')).toBeOnTheScreen()
})

test("reloads today's coins after the phone's clock was set back by a day", async () => {
  openPage('/', { pages: { index: Home }, answers: { '/attendance': status } })
  await screen.findByText('Get 60 coins')
  const comeBack = () => act(async () => appActivity.change(true))
  const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 86_400_000)
  await comeBack()
  clock.mockRestore()
  mockResponses({ '/attendance': { ...status, todayCoins: 35 } })
  await comeBack()
  expect(await screen.findByText('Get 35 coins')).toBeOnTheScreen()
})

test("shows the next day's coins as soon as that day begins", async () => {
  jest.useFakeTimers()
  const nextDayAt = new Date(Date.now() + 3_600_000).toISOString()
  openPage('/', { pages: { index: Home }, answers: { '/attendance': { ...status, nextDayAt } } })
  const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))
  await pass(1000)
  expect(screen.getByText('Get 60 coins')).toBeOnTheScreen()
  mockResponses({ '/attendance': { ...status, todayCoins: 35 } })
  await pass(3_601_000)
  expect(screen.getByText('Get 35 coins')).toBeOnTheScreen()
  jest.useRealTimers()
})
