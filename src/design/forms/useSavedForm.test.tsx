import { fireEvent, screen, waitFor } from '@testing-library/react-native'
import { useState } from 'react'
import { Text } from 'react-native'
import { readSecureDraft, saveSecureDraft } from '@/client/drafts'
import { openPage } from '../fixtures/openPage'
import { asked } from '@/platform/dialogs/fake'
import { createFormStore } from './createFormStore'
import { confirmLeaveAllForms } from './useLeaveGuard'
import { useSavedForm } from './useSavedForm'

jest.mock('@/platform/dialogs', () => jest.requireActual('@/platform/dialogs/fake'))

const names = createFormStore<{ name: string }, string, { id: string }>(({ name }) => name)

function Name({ held }: { held: string }) {
  const { value, unsaved, change } = useSavedForm(names, { name: 'channel', source: { name: held } })
  return <Text onPress={() => change(() => 'Night Shift')}>{unsaved ? `${value}, unsaved` : value}</Text>
}

test('when two components show the same form and one loads newer data, both show the new value', async () => {
  const complain = jest.spyOn(console, 'error').mockImplementation(() => {})
  function Page() {
    const [more, setMore] = useState(false)
    return (
      <>
        <Name held="Odd Socks" />
        {more ? <Name held="Night Shift" /> : <Text onPress={() => setMore(true)}>More</Text>}
      </>
    )
  }
  openPage('/', { pages: { index: Page } })
  fireEvent.press(await screen.findByText('Odd Socks'))
  screen.getByText('Night Shift, unsaved')
  fireEvent.press(screen.getByText('More'))
  expect(screen.getAllByText('Night Shift')).toHaveLength(2)
  expect(complain).not.toHaveBeenCalled()
  complain.mockRestore()
})

test('leaving during a save warns that the save may still go through', async () => {
  function Page() {
    const form = useSavedForm(names, { name: 'again', source: { name: 'Odd Socks' } })
    const save = () => void form.run(() => new Promise(() => {}))
    return (
      <Text onPress={() => (form.unsaved ? save() : form.change(() => 'Night Shift'))}>{form.value}</Text>
    )
  }
  openPage('/', { pages: { index: Page } })
  fireEvent.press(await screen.findByText('Odd Socks'))
  await confirmLeaveAllForms('en')
  fireEvent.press(screen.getByText('Night Shift'))
  await confirmLeaveAllForms('en')
  expect(asked.map(({ message }) => message)).toEqual([
    'Your saved version will remain available.',
    'It is already being sent and may still go through.',
  ])
})

test('a text that was written but not sent stays stored after 120 other forms were opened and left empty', async () => {
  await saveSecureDraft('comment:mina:written', 'What a twist')
  function EmptyForm({ id }: { id: string }) {
    const draft = { id, restore: String }
    const { isRestored } = useSavedForm(names, { name: id, source: { name: '' }, draft })
    return <Text>{isRestored ? 'Ready' : 'Loading'}</Text>
  }
  const emptyForms = Array.from({ length: 120 }, (_, e) => <EmptyForm key={e} id={`comment:mina:e${e}`} />)
  openPage('/', { pages: { index: () => emptyForms } })
  await waitFor(() => expect(screen.getAllByText('Ready')).toHaveLength(120))
  screen.unmount()
  expect(await readSecureDraft('comment:mina:written')).toBe('What a twist')
})
