import { fireEvent, render, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import { underFinger } from '@/platform/underFinger'
import { Part } from './Part'

const part = (ready: boolean, episodes = true) => (
  <Part ready={ready} skeleton={<Text>Soon</Text>}>
    {episodes && <Text>Episodes</Text>}
  </Part>
)
const layOut = (height: number) => fireEvent(screen.root, 'layout', { nativeEvent: { layout: { height } } })

test.each([
  ['as much room as', 100, 0],
  ['less room than', 60, 1],
  ['more room than', 160, 1],
])('what comes late and needs %s its skeleton misleads no tap', (_, height, warnings) => {
  const changed = jest.spyOn(underFinger, 'changed').mockClear()
  render(part(false))
  layOut(100)
  screen.rerender(part(true))
  layOut(height)
  /** Opened by the viewer, it may grow as it likes. */
  layOut(height + 200)
  expect(changed).toHaveBeenCalledTimes(warnings)
})

test('what turns out to have nothing to show misleads no tap either', () => {
  const changed = jest.spyOn(underFinger, 'changed').mockClear()
  render(part(false))
  layOut(100)
  screen.rerender(part(true, false))
  expect(changed).toHaveBeenCalledTimes(1)
})
