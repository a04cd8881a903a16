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
  const sendOnce = createIdempotentSend<string, Note>()
  // The steps that fail in the simulated service: receiving the request, responding to it, or returning the
  // list.
  let lost: { request?: boolean; answer?: ClientError; list?: ClientError } = {}
  let made = 0
  async function take(write: () => Note) {
    if (lost.request) throw LOST
    const note = write()
    if (!lost.answer) return note
    // The list fails too. Otherwise, the same attempt would already find the note.
    lost.list = LOST
    throw lost.answer
  }
  return {
    there,
    words: () => there.map(({ words }) => words),
    lose: (now: typeof lost) => void (lost = now),
    write: (words: string) =>
      sendOnce({
        content: words,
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
  'after %s, sending the same text again returns the existing note instead of making another',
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

test('a note that never reached the service is sent again, even if an older note has the same text', async () => {
  const { lose, write, words } = openService()
  lose({ request: true })
  await expect(write('help')).rejects.toBe(LOST)
  lose({})
  expect(await write('help')).toEqual({ id: '1', words: 'help' })
  expect(words()).toEqual(['help', 'help'])
})

test('sends a note when the service refuses to list the existing notes, but not when it does not respond', async () => {
  const { lose, write, words } = openService()
  lose({ list: LOST })
  await expect(write('help')).rejects.toBe(LOST)
  expect(words()).toEqual(['help'])
  lose({ list: new ClientError('INTERNAL_ERROR', 'Not now.', 500) })
  await write('help')
  expect(words()).toEqual(['help', 'help'])
})

test('a note that is edited after a lost response updates the first note instead of creating another', async () => {
  const { lose, write, words } = openService({ revises: true })
  for (const attempt of ['hepl', 'help m']) {
    lose({ answer: LOST })
    await expect(write(attempt)).rejects.toBe(LOST)
    lose({})
  }
  await write('help me')
  expect(words()).toEqual(['help', 'help me'])
})

test('a retry does not overwrite a note that was written on another device', async () => {
  const { there, lose, write, words } = openService({ revises: true })
  lose({ request: true })
  await expect(write('a draft')).rejects.toBe(LOST)
  there.push({ id: 'computer', words: 'a draft, and more' })
  lose({})
  await write('a draft!')
  expect(words()).toEqual(['help', 'a draft, and more', 'a draft!'])
})
