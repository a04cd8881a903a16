import { act, render } from '@testing-library/react-native'
import { ExpoRoot } from 'expo-router'
import { getMockContext } from 'expo-router/testing-library'
import { Linking } from 'react-native'
import { useOpensHome } from './useOpensHome'

test.each([
  ['vorda-dev:///', true],
  ['vorda-dev://?utm_source=campaign', true],
  ['vorda-dev://library', false],
  ['vorda-dev://watch/e1', false],
])('already at the first render, the link %s is known to open the home page: %s', async (link, home) => {
  jest.spyOn(Linking, 'getInitialURL').mockResolvedValue(link)
  const answers: boolean[] = []
  function Root() {
    answers.push(useOpensHome())
    return null
  }
  const page = () => null
  const context = getMockContext({
    _layout: Root,
    '(consumer)/_layout': page,
    '(consumer)/index': page,
    '(consumer)/library': page,
    'watch/[id]': page,
  })
  render(<ExpoRoot context={context} />)
  await act(async () => {})
  expect(answers[0]).toBe(home)
})
