import { createMaker } from './createMaker'
import { ClientError } from './http/ClientError'

interface Note {
  id: string
  words: string
}

const LOST = new ClientError('NETWORK_ERROR', 'Lost.', 0)
const SIGNED_OUT = new ClientError('SESSION_CHANGED', 'Somebody else is signed in.', 409)

/** A service that writes down whatever it is sent, and whose answers get lost on some days. */
function openService({ revises = false } = {}) {
  const there: Note[] = [{ id: 'old', words: 'help' }]
  const make = createMaker<string, Note>()
  let failure: ClientError | null = null
  const answer = <Value>(value: Value) => {
    if (failure) throw failure
    return value
  }
  return {
    words: () => there.map(({ words }) => words),
    lose: (next: boolean, as = LOST) => void (failure = next ? as : null),
    write: (words: string, known: readonly Note[] | null = [...there]) =>
      make({
        sent: words,
        known,
        send: async () => {
          const made = { id: `${there.length}`, words }
          there.push(made)
          return answer(made)
        },
        list: async () => answer([...there]),
        isFrom: (made, sent) => made.words === sent,
        revise: revises
          ? async made => {
              made.words = words
              return answer(made)
            }
          : undefined,
      }),
  }
}

test.each([
  ['without an answer', LOST],
  ['as its maker was signed out', SIGNED_OUT],
])(
  'what was made %s is found by the next press, and then made anew when it is asked for anew',
  async (_, reason) => {
    const { lose, write, words } = openService()
    lose(true, reason)
    await expect(write('help')).rejects.toBe(reason)
    lose(false)
    expect(await write('help')).toEqual({ id: '1', words: 'help' })
    expect(words()).toEqual(['help', 'help'])

    await write('help')
    expect(words()).toEqual(['help', 'help', 'help'])
  },
)

test('a page that does not know what is there sends nothing before it does', async () => {
  const { lose, write, words } = openService()
  lose(true)
  await expect(write('help', null)).rejects.toBe(LOST)
  expect(words()).toEqual(['help'])
})

test('what an earlier attempt made of other words gets the new ones, however often answers are lost', async () => {
  const { lose, write, words } = openService({ revises: true })
  lose(true)
  await expect(write('hepl')).rejects.toBe(LOST)
  lose(false)
  await write('help me')
  expect(words()).toEqual(['help', 'help me'])

  lose(true)
  await expect(write('one')).rejects.toBe(LOST)
  lose(false)
  await write('one')
  expect(words()).toEqual(['help', 'help me', 'one'])
})

test('what replaced an earlier version without an answer is the version to go on from', async () => {
  const versions: Note[] = [{ id: '1', words: 'first' }]
  const make = createMaker<string, Note>()
  const lossy = new Set(['second', 'third'])
  const save = (words: string) => {
    const put = async ({ id }: Note) => {
      if (id !== versions.at(-1)?.id) throw new ClientError('VERSION_CONFLICT', 'Stale.', 409)
      const next = { id: `${versions.length + 1}`, words }
      versions.push(next)
      if (lossy.has(words)) throw LOST
      return next
    }
    const known = { id: '1', words: 'first' }
    let looks = lossy.has(words) && versions.length === 1 ? 0 : 1
    return make({
      sent: words,
      known: [known],
      send: () => put(known),
      list: async () => {
        if (looks-- > 0) return versions.slice(-1)
        throw LOST
      },
      isFrom: (made, sent) => made.words === sent,
      revise: put,
    })
  }
  await expect(save('second')).rejects.toBe(LOST)
  await expect(save('third')).rejects.toBe(LOST)
  expect(await save('fourth')).toEqual({ id: '4', words: 'fourth' })
})
