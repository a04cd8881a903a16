import { fireEvent, render, screen } from '@testing-library/react-native'
import { router } from 'expo-router'
import { useState } from 'react'
import { ChoiceAccordion } from './ChoiceAccordion'
import { MediaRow } from './MediaRow'
import { SettingSwitch } from './SettingSwitch'
import { SummaryRow } from './SummaryRow'

const steps: string[] = []
jest.mock('expo-router', () => ({ router: { push: jest.fn() } }))
beforeEach(() => {
  steps.length = 0
  jest.mocked(router.push).mockImplementation(address => void steps.push(String(address)))
})

test('a media row calls onPress before it opens its page, and does neither when disabled', () => {
  const row = (disabled: boolean) => (
    <MediaRow
      title="Cold Harbour"
      meta={['24 episodes', null, '', false]}
      href="/work/cold-harbour"
      disabled={disabled}
      onPress={() => void steps.push('marked as read')}
    />
  )
  render(row(false))
  fireEvent.press(screen.getByRole('link'))
  expect(steps).toEqual(['marked as read', '/work/cold-harbour'])
  screen.rerender(row(true))
  fireEvent.press(screen.getByRole('link'))
  expect(steps).toHaveLength(2)
})

test('pressing a settings switch reports the opposite state, and screen readers read its description', () => {
  const change = jest.fn()
  render(<SettingSwitch label="Autoplay" description={['One.', 'Two.']} checked onChange={change} />)
  const row = screen.getByRole('switch', { name: 'Autoplay', checked: true })
  expect(row).toHaveProp('accessibilityHint', 'One. Two.')
  fireEvent.press(row)
  expect(change).toHaveBeenCalledWith(false)
})

const SPEEDS = [
  { value: '1', label: 'Normal' },
  { value: '2', label: 'Double', note: 'Twice as fast' },
]

function Speed({ onChange }: { onChange: (value: string) => void }) {
  const [open, setOpen] = useState(false)
  return (
    <ChoiceAccordion
      testID="speed"
      label="Speed"
      value="1"
      valueLabel="Normal"
      choices={SPEEDS}
      open={open}
      onOpen={setOpen}
      onChange={onChange}
    />
  )
}

test('a second press on the row closes its list', () => {
  render(<Speed onChange={() => {}} />)
  fireEvent.press(screen.getByRole('button', { expanded: false }))
  fireEvent.press(screen.getByRole('button', { expanded: true }))
  expect(screen.queryByRole('radio')).not.toBeOnTheScreen()
})

test('choosing an option closes the list, even if that option is already selected', () => {
  const change = jest.fn()
  render(<Speed onChange={change} />)
  for (const name of ['Double · Twice as fast', 'Normal']) {
    fireEvent.press(screen.getByRole('button', { expanded: false }))
    fireEvent.press(screen.getByRole('radio', { name }))
    expect(screen.queryByRole('radio')).toBeNull()
  }
  expect(change.mock.calls).toEqual([['2'], ['1']])
})

test.each([
  [0, '0'],
  ['', null],
  [['+', 20], '+20'],
])('a summary row shows the value %j as %s', (value, shown) => {
  render(<SummaryRow label="Bonus" value={value} valueTestID="value" />)
  expect(screen.queryByTestId('value')?.props.children ?? null).toEqual(shown === null ? null : value)
})
