import { act, render, screen } from '@testing-library/react-native'
import { Text, View } from 'react-native'
import { createDeferredViewport } from '@/rules/catalog/createDeferredViewport'
import { DeferredViewport } from '../home/DeferredViewport'
import { GridBlock } from './GridBlock'

test('rows far from the window disappear, and return as soon as a screen reader is on', async () => {
  const viewport = createDeferredViewport(800)
  jest.mocked(View.prototype.measureInWindow).mockImplementation(answer => answer(0, -9000, 360, 600))
  render(
    <DeferredViewport value={viewport}>
      <GridBlock style={null}>
        <Text>A series</Text>
      </GridBlock>
    </DeferredViewport>,
  )
  await act(async () => viewport.move(9000, 800))
  expect(screen.queryByText('A series')).not.toBeOnTheScreen()
  await act(async () => viewport.screenReader(true))
  expect(screen.getByText('A series')).toBeOnTheScreen()
})
