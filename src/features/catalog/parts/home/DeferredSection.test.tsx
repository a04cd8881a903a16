import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { StyleSheet, Text, type ViewStyle } from 'react-native'
import { createDeferredViewport } from '@/rules/catalog/createDeferredViewport'
import { DeferredSection } from './DeferredSection'
import { DeferredViewport } from './DeferredViewport'

const shelf = () => screen.queryByText('Shelf')

test('a section far below is an empty box until it is scrolled near, and then stays rendered', async () => {
  const viewport = createDeferredViewport(800, 1)
  render(
    <DeferredViewport value={viewport}>
      <DeferredSection sectionsAbove={1} estimatedHeight={280}>
        <Text>Shelf</Text>
      </DeferredSection>
    </DeferredViewport>,
  )
  const layout = { x: 0, y: 1500, width: 390, height: 280 }
  fireEvent(screen.root, 'layout', { nativeEvent: { layout } })
  const { marginTop = 0, height } = StyleSheet.flatten<ViewStyle>(screen.root.props.style)
  expect([shelf(), Number(marginTop) + Number(height)]).toEqual([null, 280])
  viewport.allowAll()
  await act(async () => viewport.move(400, 800))
  await act(async () => viewport.move(0, 800))
  expect(shelf()).toBeOnTheScreen()
})
