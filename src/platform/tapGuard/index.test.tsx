import { act, fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Pressable, Text, View } from 'react-native'
import type { ReactTestInstance } from 'react-test-renderer'
import { openPage } from '@/design/fixtures/openPage'
import { useAction } from '@/design/pieces/useAction'
import { tapGuard } from '.'

jest.mock('@/platform/tapGuard', () => jest.requireActual('./index'))

const ROW = 48

function LinksPage() {
  const [links, setLinks] = useState(['Blog', 'Shop', 'News'])
  const [kept, setKept] = useState(false)
  return (
    <View testID="app" {...tapGuard.rootProps}>
      {links.map(link => (
        <Pressable key={link} onPress={() => setLinks(links.filter(one => one !== link))}>
          <Text>Remove {link}</Text>
        </Pressable>
      ))}
      <Pressable onPress={() => setKept(!kept)}>
        <Text>{kept ? 'Kept' : 'Keep'}</Text>
      </Pressable>
    </View>
  )
}

let answer = () => {}

function PeoplePage() {
  const [people, setPeople] = useState(['Ada', 'Ben', 'Cho'])
  const { run } = useAction()
  async function remove(person: string) {
    await new Promise<void>(done => (answer = done))
    setPeople(people.filter(one => one !== person))
  }
  return (
    <View testID="app" {...tapGuard.rootProps}>
      {people.map(person => (
        <Pressable key={person} onPress={() => void run(() => remove(person))}>
          <Text>Remove {person}</Text>
        </Pressable>
      ))}
    </View>
  )
}

const rows = () =>
  screen.getByTestId('app').findAll(({ type, props }) => String(type) === 'View' && props.accessible)
const places = new Map<ReactTestInstance, object>()

/** A fake native view for a row, positioned below the rows before it. */
function place(row: ReactTestInstance): object {
  const known = places.get(row) ?? {
    parentElement: null,
    get isConnected() {
      return rows().includes(row)
    },
    getBoundingClientRect: () => ({ x: 0, y: rows().indexOf(row) * ROW, width: 360, height: ROW }),
  }
  places.set(row, known)
  return known
}

/** The text inside a row, which a touch hits first. */
const textIn = (row: ReactTestInstance) => ({
  parentElement: place(row),
  getBoundingClientRect: () => ({ width: 90, height: 20 }),
})

/** Taps a row. As on a phone, the view around the app gets the touch first and can take it. */
function tap(index: number) {
  const row = rows()[index]
  if (!row) throw new Error('Nothing to tap')
  const isTaken: unknown = screen.getByTestId('app').props.onStartShouldSetResponderCapture({
    nativeEvent: { pageX: 60, pageY: (index + 0.5) * ROW },
    target: textIn(row),
  })
  if (!isTaken) act(() => void fireEvent.press(row))
}

/** A fixed clock, so that the speed of this machine doesn't affect the time between taps. */
const now = jest.spyOn(performance, 'now')

test('a double tap on a button that removes its row does not also remove the row that moves up', () => {
  now.mockReturnValue(0)
  openPage('/', { pages: { index: LinksPage } })
  tap(0)
  tap(0)
  expect(screen.queryByText('Remove Blog')).toBeNull()
  screen.getByText('Remove Shop')

  tap(2)
  screen.getByText('Kept')
  tap(2)
  screen.getByText('Keep')
  tap(1)
  expect(screen.queryByText('Remove News')).toBeNull()
})

test('ignores a tap on a row that moved under the finger when a slow request ended', async () => {
  openPage('/', { pages: { index: PeoplePage } })
  for (const [at, left] of [
    [0, 2],
    [2050, 2],
    [2300, 1],
  ] as const) {
    now.mockReturnValue(10_000 + at)
    tap(0)
    now.mockReturnValue(12_000 + at)
    await act(async () => answer())
    expect(rows()).toHaveLength(left)
  }
})
