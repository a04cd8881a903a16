import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { createDeferredViewport } from '@/rules/catalog/createDeferredViewport'
import { DeferredSection } from './DeferredSection'
import { DeferredViewport } from './DeferredViewport'

const shelf = () => screen.queryByText('Shelf')

test('a section far below waits for the page to come near, and then stays', async () => {
  const viewport = createDeferredViewport(800)
  render(
    <DeferredViewport value={viewport}>
      <DeferredSection estimatedHeight={280}>
        <Text>Shelf</Text>
      </DeferredSection>
    </DeferredViewport>,
  )
  const layout = { x: 0, y: 1500, width: 390, height: 280 }
  fireEvent(screen.root, 'layout', { nativeEvent: { layout } })
  expect([shelf(), screen.root.props.style]).toEqual([null, { height: 280 }])
  await act(async () => viewport.move(400, 800))
  await act(async () => viewport.move(0, 800))
  expect(shelf()).toBeOnTheScreen()
})
