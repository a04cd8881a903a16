import { createForms } from './createForms'

test('what was saved while its page was gone is unsaved no more, and has not failed; anything else stays as it was', async () => {
  const forms = createForms<{ name: string }, string, { id: string }>(({ name }) => name)
  const write = async (key: string) => {
    const form = forms.find(key, { name: 'Odd Socks' })
    form.change(() => 'Night Shift')
    await form.run(async () => {
      throw new Error('The session has ended.')
    })
    return form
  }
  const [saved, lost] = [await write('saved'), await write('lost')]
  expect(saved.get()).toMatchObject({ unsaved: true, failure: expect.any(Error) })

  expect(forms.find('saved', { name: 'Night Shift' })).toBe(saved)
  expect(saved.get()).toMatchObject({ value: 'Night Shift', unsaved: false, failure: null })
  expect(forms.find('lost', { name: 'Odd Socks' })).toBe(lost)
  expect(lost.get()).toMatchObject({ value: 'Night Shift', unsaved: true, failure: expect.any(Error) })
})
