import { createIdempotentSend } from './createIdempotentSend'
import { ClientError } from './http/ClientError'

interface Note {
  id: string
  words: string
}

const LOST = new ClientError('NETWORK_ERROR', 'Lost.', 0)
const SIGNED_OUT = new ClientError('SESSION_CHANGED', 'Somebody else is signed in.', 409)

/** A service that writes down whatever reaches it, on a line that loses what it is told to. */
function openService({ revises = false } = {}) {
  const there: Note[] = [{ id: 'old', words: 'help' }]
  const make = createIdempotentSend<string, Note>()
  /** What is lost now: the words on their way, the answer to them, or the list. */
  let lost: { request?: boolean; answer?: ClientError; list?: ClientError } = {}
  let made = 0
  async function take(write: () => Note) {
    if (lost.request) throw LOST
    const note = write()
    if (!lost.answer) return note
    /** The next list is lost as well. */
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
        isFrom: (note, sent) => note.words === sent,
        ...(revises && { revise: (note: Note) => take(() => Object.assign(note, { words })) }),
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
    lose({ answer: reason })
    await expect(write('help')).rejects.toBe(reason)
    lose({})
    expect(await write('help')).toEqual({ id: '1', words: 'help' })
    expect(words()).toEqual(['help', 'help'])

    await write('help')
    expect(words()).toEqual(['help', 'help', 'help'])
  },
)

test('what never arrived is sent by the next press, although the like of it is there', async () => {
  const { lose, write, words } = openService()
  lose({ request: true })
  await expect(write('help')).rejects.toBe(LOST)
  lose({})
  expect(await write('help')).toEqual({ id: '1', words: 'help' })
  expect(words()).toEqual(['help', 'help'])
})

test('nothing is sent on a line that is gone, and what the service refuses to list stops nobody', async () => {
  const { lose, write, words } = openService()
  lose({ list: LOST })
  await expect(write('help')).rejects.toBe(LOST)
  expect(words()).toEqual(['help'])
  lose({ list: new ClientError('INTERNAL_ERROR', 'Not now.', 500) })
  await write('help')
  expect(words()).toEqual(['help', 'help'])
})

test('what an earlier attempt made of other words gets the new ones, however often answers are lost', async () => {
  const { lose, write, words } = openService({ revises: true })
  for (const attempt of ['hepl', 'help m']) {
    lose({ answer: LOST })
    await expect(write(attempt)).rejects.toBe(LOST)
    lose({})
  }
  await write('help me')
  expect(words()).toEqual(['help', 'help me'])
})

test('what somebody has written elsewhere meanwhile is not overwritten', async () => {
  const { there, lose, write, words } = openService({ revises: true })
  lose({ request: true })
  await expect(write('a draft')).rejects.toBe(LOST)
  there.push({ id: 'computer', words: 'a draft, and more' })
  lose({})
  await write('a draft!')
  expect(words()).toEqual(['help', 'a draft, and more', 'a draft!'])
})
