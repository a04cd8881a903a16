import { fireEvent, render, screen, waitFor } from '@testing-library/react-native'
import { ScrollView } from 'react-native'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { links } from '@/platform/links'
import { postCopy } from '@/rules/channels/postCopy'
import { PostBody } from './PostBody'

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
)

const show = (html: string) =>
  render(
    <VordaTestProvider ready={false}>
      <PostBody html={html} copy={postCopy('en')} />
    </VordaTestProvider>,
  )

test('opens videos and links to web pages, but not links to apps', () => {
  const open = jest.spyOn(links, 'open').mockResolvedValue()
  show('<p><a href="https://vorda.example/?a=1&amp;b=2">Web</a> <a href="intent://x"><b>App</b></a></p>')
  fireEvent.press(screen.getByText('Web'))
  fireEvent.press(screen.getByText('App'))
  expect(open.mock.calls).toEqual([['https://vorda.example/?a=1&b=2']])

  screen.unmount()
  show('<figure data-yt="abc"></figure>')
  fireEvent.press(screen.getByRole('button', { name: 'Watch YouTube' }))
  expect(open).toHaveBeenLastCalledWith('https://www.youtube.com/watch?v=abc')
})

test('a picture in a figure opens together with the other pictures of the figure, and closes again', async () => {
  show('<p><img src="/a" alt="Alone"></p>')
  fireEvent.press(screen.getByLabelText('Alone'))
  expect(screen.getByLabelText('Close')).toBeOnTheScreen()
  expect(screen.queryByText(/ \/ /)).toBeNull()
  screen.unmount()

  show('<figure><img src="/b"><img src="/c" alt="A spoon"></figure>')
  fireEvent.press(screen.getByLabelText('A spoon'))
  expect(screen.getByText('2 / 2')).toBeOnTheScreen()
  expect(screen.getAllByRole('image')).toHaveLength(2)
  expect(screen.getByRole('image', { name: 'A spoon' })).toBeOnTheScreen()
  fireEvent.press(screen.getByLabelText('Close'))
  await waitFor(() => expect(screen.queryByText('2 / 2')).not.toBeOnTheScreen())
})

test('pictures in slides show their number, and open at the one that was pressed', () => {
  show('<figure data-layout="slides"><img src="/b"><img src="/c" alt="A spoon"></figure>')
  fireEvent(screen.getByText('1 / 2'), 'layout', { nativeEvent: { layout: { width: 300 } } })
  fireEvent.scroll(screen.UNSAFE_getByType(ScrollView), { nativeEvent: { contentOffset: { x: 300, y: 0 } } })
  expect(screen.getByText('2 / 2')).toBeOnTheScreen()
  fireEvent.press(screen.getByLabelText('A spoon'))
  expect(screen.getAllByText('2 / 2', { includeHiddenElements: true })).toHaveLength(2)
})
