import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useState } from 'react'
import { ClientError } from '@/client/http/ClientError'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { openPage, currentPath } from '../fixtures/openPage'
import { goTo } from '../navigation/goTo'
import { BottomSheet } from '../sheet/BottomSheet'
import { Button } from './Button'
import { Copy } from './Copy'
import { useAction } from './useAction'

let settle: { done: () => void; fail: (reason: unknown) => void }
const send = jest.fn(() => new Promise<void>((done, fail) => void (settle = { done, fail })))

function Rent() {
  const { busy, error, run } = useAction()
  return (
    <>
      <Button busy={busy} disabled={busy} onPress={() => void run(send)}>
        Rent
      </Button>
      <Copy accessibilityRole="alert">{error}</Copy>
    </>
  )
}

test('two taps within one frame send one request, and its error shows until the next press', async () => {
  render(<Rent />, { wrapper: VordaTestProvider })
  const button = screen.getByRole('button', { name: 'Rent' })
  act(() => {
    fireEvent.press(button)
    fireEvent.press(button)
  })
  expect(send).toHaveBeenCalledTimes(1)
  expect(button).toBeBusy()
  expect(button).not.toBeDisabled()

  await act(async () => settle.fail(new ClientError('NETWORK_ERROR', 'offline', 0)))
  expect(button).not.toBeBusy()
  expect(screen.getByRole('alert')).toHaveTextContent('The service is unavailable. Please try again.')

  fireEvent.press(button)
  expect(screen.getByRole('alert')).toHaveTextContent('')
  await act(async () => settle.done())
  expect(button).not.toBeBusy()
})

describe('a page opens after the response only if the viewer has stayed', () => {
  const told = jest.fn()
  const MadePage = () => <Copy>Made</Copy>
  function MakingPage() {
    const { run } = useAction()
    const [open, setOpen] = useState(false)
    return (
      <>
        <Button onPress={() => void run(send, () => goTo('/made'), told)}>Make</Button>
        <Button onPress={() => setOpen(true)}>Look closer</Button>
        <BottomSheet visible={open} onClose={() => setOpen(false)} closeLabel="Close" />
      </>
    )
  }
  const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })))

  test.each<[string, () => Promise<unknown>, string]>([
    ['opens the next page for a viewer who has stayed', async () => {}, '/made'],
    [
      'opens no page for a viewer who has left and come back',
      async () => {
        await act(async () => goTo('/made?again'))
        await act(async () => router.back())
      },
      '/',
    ],
    ['opens no page for a viewer who has opened a sheet', () => press('Look closer'), '/'],
  ])('the response to a press %s', async (_, meanwhile, path) => {
    told.mockClear()
    openPage('/', { pages: { index: MakingPage, made: MadePage } })
    await press('Make')
    await meanwhile()
    await act(async () => settle.done())
    expect(currentPath()).toBe(path)
    expect(told).toHaveBeenCalledTimes(path === '/' ? 1 : 0)
  })
})
