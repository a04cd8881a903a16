import { createSureSender } from './createSureSender'

/** A service whose answers get lost on some days. */
function openService() {
  const there = [{ id: 'old', text: 'help' }]
  let lost = false
  const sure = createSureSender<(typeof there)[number]>(failure => failure === 'lost')
  const answer = <Value>(value: Value) => {
    if (lost) throw 'lost'
    return value
  }
  return {
    there,
    lose: (next: boolean) => void (lost = next),
    write: (text: string, known: typeof there | null = [...there]) =>
      sure({
        text,
        known,
        send: async () => {
          const sent = { id: `${text} ${there.length}`, text }
          there.push(sent)
          return answer(sent)
        },
        alike: async () => answer(there.filter(one => one.text === text)),
      }),
  }
}

test('a text whose answer was lost is not sent twice, but another one is', async () => {
  const service = openService()
  service.lose(true)
  await expect(service.write('help')).rejects.toBe('lost')
  service.lose(false)
  expect(await service.write('help')).toEqual({ id: 'help 1', text: 'help' })
  expect(service.there).toHaveLength(2)

  await service.write('help')
  expect(service.there).toHaveLength(3)
})

test('an older text of the same words does not pass for the one that was lost', async () => {
  const service = openService()
  service.lose(true)
  await expect(service.write('help', null)).rejects.toBe('lost')
  service.lose(false)
  await service.write('help')
  expect(service.there).toHaveLength(3)
})
