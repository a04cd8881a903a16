import { createIdempotentSend } from './createIdempotentSend'
import { ClientError } from './http/ClientError'

interface Note {
  id: string
  words: string
}

const LOST = new ClientError('NETWORK_ERROR', 'Lost.', 0)
const SIGNED_OUT = new ClientError('SESSION_CHANGED', 'Somebody else is signed in.', 409)

/** Creates a service that stores notes. `lose` sets which request or response fails from now on. */
function openService({ revises = false } = {}) {
  const there: Note[] = [{ id: 'old', words: 'help' }]
  const make = createIdempotentSend<string, Note>()
  /** What fails now: the request, its response, or the list. */
  let lost: { request?: boolean; answer?: ClientError; list?: ClientError } = {}
  let made = 0
  async function take(write: () => Note) {
    if (lost.request) throw LOST
    const note = write()
    if (!lost.answer) return note
    /** The request for the list that follows fails as well. */
    lost.list = LOST
    throw lost.answer
  }
  return {
    there,
    words: () => there.map(({ words }) => words),
    lose: (now: typeof lost) => void (lost = now),
    write: (words: string) =>
      make({
        sent: words,
        send: () =>
          take(() => {
            const note = { id: `${(made += 1)}`, words }
            there.push(note)
            return note
          }),
        async list() {
          if (lost.list) throw lost.list
          return [...there]
        },
        matches: (note, sent) => note.words === sent,
        ...(revises && { revise: (note: Note) => take(() => Object.assign(note, { words })) }),
      }),
  }
}

test.each([
  ['a lost response', LOST],
  ['a sign-out during the request', SIGNED_OUT],
])(
  'after %s, the next press finds the note that was made, and only one more press makes another',
  async (_, reason) => {
    const { lose, write, words } = openService()
    lose({ answer: reason })
    await expect(write('help')).rejects.toBe(reason)
    lose({})
    expect(await write('help')).toEqual({ id: '1', words: 'help' })
    expect(words()).toEqual(['help', 'help'])

    await write('help')
    expect(words()).toEqual(['help', 'help', 'help'])
  },
)

test('a request that never arrived is sent by the next press, although an equal note exists already', async () => {
  const { lose, write, words } = openService()
  lose({ request: true })
  await expect(write('help')).rejects.toBe(LOST)
  lose({})
  expect(await write('help')).toEqual({ id: '1', words: 'help' })
  expect(words()).toEqual(['help', 'help'])
})

test("nothing is sent while the list can't be loaded, unless the service itself refuses to list", async () => {
  const { lose, write, words } = openService()
  lose({ list: LOST })
  await expect(write('help')).rejects.toBe(LOST)
  expect(words()).toEqual(['help'])
  lose({ list: new ClientError('INTERNAL_ERROR', 'Not now.', 500) })
  await write('help')
  expect(words()).toEqual(['help', 'help'])
})

test('an edited text replaces the text of an earlier attempt, however often responses are lost', async () => {
  const { lose, write, words } = openService({ revises: true })
  for (const attempt of ['hepl', 'help m']) {
    lose({ answer: LOST })
    await expect(write(attempt)).rejects.toBe(LOST)
    lose({})
  }
  await write('help me')
  expect(words()).toEqual(['help', 'help me'])
})

test('a note that was written on another device meanwhile is not overwritten', async () => {
  const { there, lose, write, words } = openService({ revises: true })
  lose({ request: true })
  await expect(write('a draft')).rejects.toBe(LOST)
  there.push({ id: 'computer', words: 'a draft, and more' })
  lose({})
  await write('a draft!')
  expect(words()).toEqual(['help', 'a draft, and more', 'a draft!'])
})
