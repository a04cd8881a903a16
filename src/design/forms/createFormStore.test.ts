import { createFormStore } from './createFormStore'

test('input whose save failed stays unsaved until the service returns the same data', async () => {
  const forms = createFormStore<{ name: string }, string, { id: string }>(({ name }) => name)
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

  forms.find('saved', { name: 'Night Shift' }).follow({ name: 'Night Shift' })
  expect(saved.get()).toMatchObject({ value: 'Night Shift', unsaved: false, failure: null })
  forms.find('lost', { name: 'Odd Socks' }).follow({ name: 'Odd Socks' })
  expect(lost.get()).toMatchObject({ value: 'Night Shift', unsaved: true, failure: expect.any(Error) })
})

test.each([
  ['is deleted when the save fails', false],
  ['is kept when the save fails after the viewer has opened the form again', true],
])('the input of a form that was closed during a save %s', async (_, comesBack) => {
  const forms = createFormStore<null, string, { id: string }>(() => '')
  const form = forms.find('new', null)
  const leave = form.subscribe(() => {})
  form.change(() => 'Night Shift')
  let fail = () => {}
  const sent = form.run(() => new Promise((_answer, reject) => (fail = () => reject(new Error('Refused.')))))
  form.discard()
  leave()
  if (comesBack) forms.find('new', null).subscribe(() => {})
  fail()
  await sent
  expect(forms.find('new', null).get().value).toBe(comesBack ? 'Night Shift' : '')
})

test('a double tap on the save button sends the input once', async () => {
  const form = createFormStore<null, string, { id: string }>(() => '').find('new', null)
  const send = jest.fn(async () => {})
  await Promise.all([form.run(send), form.run(send)])
  expect(send).toHaveBeenCalledTimes(1)
})
