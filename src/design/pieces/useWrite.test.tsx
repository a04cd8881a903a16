import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { loadClient } from '@/client/load/loadClient'
import { loadKey } from '@/client/load/loadKey'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { useWrite } from './useWrite'

const URL = '/api/beta/episodes/e1/like'
const key = loadKey(URL, null, 'en')

beforeEach(() => void loadClient.setQueryData(key, 'not liked'))
afterEach(() => loadClient.clear())

/** Runs `happens` and waits a moment, because the cache notifies components asynchronously. */
const during = (happens: () => void) =>
  act(async () => {
    happens()
    await new Promise(resolve => setTimeout(resolve, 5))
  })
const press = (...labels: string[]) =>
  during(() => labels.map(label => screen.getByText(label)).forEach(button => fireEvent.press(button)))

/** Renders a like button whose write ends when the test calls `end`. */
function openButton(update = () => 'liked') {
  const endings: ((failure?: Error) => void)[] = []
  const told: string[] = []
  const write = () =>
    new Promise<string>((resolve, reject) => {
      endings.push(failure => (failure ? reject(failure) : resolve('liked')))
    })
  function Like() {
    const { run, send, busy, error } = useWrite(write, {
      optimistic: () => ({ url: URL, update }),
      onError: sentence => told.push(sentence),
    })
    return (
      <>
        <Text onPress={() => void run(null)}>{busy ? 'Liking' : (error ?? 'Like')}</Text>
        <Text onPress={() => void send(null).catch(() => {})}>Again</Text>
      </>
    )
  }
  render(<Like />, { wrapper: VordaTestProvider })
  const end = (failure?: Error) => during(() => endings.shift()?.(failure))
  return { endings, told, end }
}

test('during a write, `run` ignores another tap, but `send` starts a second write', async () => {
  const { endings, end } = openButton()
  await press('Like', 'Like')
  expect(endings).toHaveLength(1)
  expect(loadClient.getQueryData(key)).toBe('liked')
  expect(screen.getByText('Liking')).toBeOnTheScreen()

  await press('Again')
  expect(endings).toHaveLength(2)
  await end()
  expect(screen.getByText('Liking')).toBeOnTheScreen()
  await end()
  await press('Like')
  expect(endings).toHaveLength(1)
  await end()
})

test.each(['Like', 'Again'])(
  'a write that fails after pressing "%s" is undone and shows its error',
  async button => {
    const { told, end } = openButton()
    await press(button)
    await end(new Error('You cannot like this.'))
    expect(loadClient.getQueryData(key)).toBe('not liked')
    expect(await screen.findByText('You cannot like this.')).toBeOnTheScreen()
    expect(told).toEqual(['You cannot like this.'])
  },
)

test('an optimistic update that throws shows its error, and the button can be pressed again', async () => {
  const { endings, told } = openButton(() => {
    throw new Error('No such post.')
  })
  await press('Like')
  expect(await screen.findByText('No such post.')).toBeOnTheScreen()
  await press('No such post.')
  expect(told).toEqual(['No such post.', 'No such post.'])
  expect(endings).toHaveLength(0)
})
