import { fireEvent, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { openPage } from '../fixtures/openPage'
import { createForms } from './createForms'
import { useSavedForm } from './useSavedForm'

const names = createForms<string, string, { id: string }>(name => name)

function Name() {
  const { value, change } = useSavedForm(names, { name: 'channel', source: 'Odd Socks' })
  return <Text onPress={() => change(() => 'Night Shift')}>{value}</Text>
}

test('a form that shows already opens in a second place as it stands, and changes nothing while that is drawn', async () => {
  const complain = jest.spyOn(console, 'error').mockImplementation(() => {})
  function Page() {
    const [more, setMore] = useState(false)
    return (
      <>
        <Name />
        {more ? <Name /> : <Text onPress={() => setMore(true)}>More</Text>}
      </>
    )
  }
  openPage('/', { pages: { index: Page } })
  fireEvent.press(await screen.findByText('Odd Socks'))
  fireEvent.press(screen.getByText('More'))
  expect(screen.getAllByText('Night Shift')).toHaveLength(2)
  expect(complain).not.toHaveBeenCalled()
  complain.mockRestore()
})
