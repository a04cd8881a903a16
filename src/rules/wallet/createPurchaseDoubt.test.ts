import { createPurchaseDoubt, purchaseDoubtStorageKey } from './createPurchaseDoubt'

const START = 1_000_000_000

async function doubtOver(stored: string | null | Error) {
  const written: (string | null)[] = []
  const read = async () => {
    if (stored instanceof Error) throw stored
    return stored
  }
  const doubt = createPurchaseDoubt({ read, write: async value => written.push(value) }, () => START)
  const before = doubt.now()
  await new Promise(setImmediate)
  return { doubt, written, before }
}

test("assumes that the viewer may have paid until the stored state is read, and when it can't be read", async () => {
  expect((await doubtOver(null)).before).toBe(true)
  expect((await doubtOver(null)).doubt.now()).toBe(false)
  expect((await doubtOver('1')).doubt.now()).toBe(true)
  expect((await doubtOver(new Error('no store'))).doubt.now()).toBe(true)
})

test('assumes that the viewer may have paid from the start of a checkout until that checkout ends', async () => {
  const { doubt, written } = await doubtOver(null)
  doubt.checkoutStarted('pack')
  doubt.settled('other pack')
  doubt.settled('pack', START - 180_000)
  expect(doubt.now()).toBe(true)
  doubt.settled('pack', START - 60_000)
  expect(doubt.now()).toBe(false)

  doubt.checkoutStarted('pack')
  doubt.uncertain()
  doubt.cancelled()
  doubt.checkoutStarted('pack')
  doubt.cancelled()
  expect(doubt.now()).toBe(true)
  await new Promise(setImmediate)
  expect(written).toEqual(['1', null, '1', '1', '1', '1'])
})

test('when the store has no unfinished purchase, the viewer may have paid only in a checkout that is still running', async () => {
  const { doubt, written } = await doubtOver('1')
  doubt.checkoutStarted('pack')
  doubt.nothingOpen()
  expect(doubt.now()).toBe(true)
  doubt.cancelled()
  expect(doubt.now()).toBe(false)
  doubt.uncertain()
  doubt.nothingOpen()
  expect(doubt.now()).toBe(false)
  await new Promise(setImmediate)
  expect(written.at(-1)).toBeNull()
})

test('a cancelled checkout keeps the stored doubt about an earlier payment, even if it began before the doubt was read', async () => {
  for (const [stored, left] of [
    [null, false],
    ['1', true],
  ] as const) {
    const written: (string | null)[] = []
    const doubt = createPurchaseDoubt({ read: async () => stored, write: async value => written.push(value) })
    doubt.checkoutStarted('pack')
    doubt.cancelled()
    expect(doubt.now()).toBe(true)
    await new Promise(setImmediate)
    expect(doubt.now()).toBe(left)
    expect(written.at(-1)).toBe(stored)
  }
})

test("the storage key encodes the viewer's id", () => {
  expect(purchaseDoubtStorageKey('ab')).toBe('vorda_purchase_doubt_v1.61_62')
})
