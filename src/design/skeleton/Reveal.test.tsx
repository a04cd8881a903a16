import { act, render, renderHook, screen } from '@testing-library/react-native'
import { AccessibilityInfo, Text } from 'react-native'
import { VordaTestProvider } from '../fixtures/VordaTestProvider'
import { Bone } from './Bone'
import { Reveal } from './Reveal'
import { SkeletonGroup } from './SkeletonGroup'
import { useArrival } from './useArrival'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

const content = (ready: boolean) => (
  <Reveal ready={ready} skeleton={<Bone h={10} />}>
    <Text>Episodes</Text>
  </Reveal>
)
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))
const skeleton = () => screen.queryByRole('progressbar', { name: 'Loading', busy: true })

test('a skeleton shows only after 200 ms of loading, each time that the content loads', () => {
  render(content(false), { wrapper: VordaTestProvider })
  wait(199)
  expect(skeleton()).toBeNull()
  screen.rerender(content(true))
  expect(screen.getByText('Episodes')).toBeOnTheScreen()

  screen.rerender(content(false))
  wait(199)
  expect(skeleton()).toBeNull()
  wait(1)
  expect(skeleton()).toBeOnTheScreen()
})

test('useArrival returns true when content has finished loading, but not if it was ready from the start', () => {
  const { result, rerender } = renderHook(useArrival, { initialProps: true })
  expect(result.current).toBe(false)
  rerender(false)
  expect(result.current).toBe(false)
  rerender(true)
  expect(result.current).toBe(true)
})

test('a skeleton stops pulsing when the system is set to reduce motion', () => {
  const listen = jest.spyOn(AccessibilityInfo, 'addEventListener')
  render(<SkeletonGroup label="Loading" />)
  const pulses = () => Boolean(screen.root.props.jestInlineStyle.animationName)
  expect(pulses()).toBe(true)
  const change: unknown = listen.mock.calls.at(-1)?.[1]
  act(() => {
    if (typeof change === 'function') change(true)
  })
  expect(pulses()).toBe(false)
})
