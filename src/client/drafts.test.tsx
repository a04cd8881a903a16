import { act, renderHook } from '@testing-library/react-native'
import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import { readSecureDraft, saveSecureDraft, useSecureDraft } from './drafts'

beforeEach(() => jest.useFakeTimers())

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

function compose(id: string) {
  const restored: unknown[] = []
  const hook = renderHook(
    ({ draft, value }: { draft: string; value: string }) =>
      useSecureDraft(draft, { text: value }, found => restored.push(found)),
    { initialProps: { draft: id, value: '' } },
  )
  return { restored, ...hook }
}

test('a draft is restored when the composer opens again, even if the draft is still being saved', async () => {
  const first = compose('comment:mina:e1')
  await pass(0)
  first.rerender({ draft: 'comment:mina:e1', value: 'What a' })
  await pass(249)
  first.rerender({ draft: 'comment:mina:e1', value: 'What a twist' })
  await pass(1)
  first.unmount()
  await pass(0)
  expect(compose('comment:mina:e1').restored).toEqual([])
  const early = compose('comment:mina:e1')
  await pass(0)
  expect(early.restored).toEqual([{ text: 'What a twist' }])
  early.unmount()

  const saving = saveSecureDraft('comment:mina:e1', { text: 'What a twist!' })
  const second = compose('comment:mina:e1')
  expect(second.result.current).toBe(false)
  await pass(0)
  await saving
  expect(second.result.current).toBe(true)
  expect(second.restored).toEqual([{ text: 'What a twist!' }])
})

test('closing a page keeps the draft that another page with the same comment field has saved since', async () => {
  const below = compose('comment:mina:e6')
  await pass(0)
  await pass(250)
  const above = compose('comment:mina:e6')
  await pass(0)
  above.rerender({ draft: 'comment:mina:e6', value: 'What a twist' })
  above.unmount()
  await pass(0)
  below.unmount()
  await pass(0)
  expect(await readSecureDraft('comment:mina:e6')).toEqual({ text: 'What a twist' })
})

test("after a switch to another comment thread, the first thread's draft does not appear there", async () => {
  await saveSecureDraft('comment:mina:e2', { text: 'For episode 2' })
  const { restored, rerender } = compose('comment:mina:e2')
  rerender({ draft: 'comment:mina:e3', value: '' })
  await pass(0)
  expect(restored).toEqual([])
})

test('a stored draft that could not be read is never overwritten', async () => {
  jest.spyOn(secureStore, 'getItemAsync').mockRejectedValueOnce(new Error('locked'))
  const write = jest.spyOn(secureStore, 'setItemAsync')
  const { result, rerender } = compose('comment:mina:e4')
  await pass(0)
  expect(result.current).toBe(true)
  rerender({ draft: 'comment:mina:e4', value: 'New' })
  await pass(1000)
  expect(write).not.toHaveBeenCalled()
})

test('a draft that an older app version has stored can be deleted', async () => {
  await secureStore.setItemAsync(`vorda_draft_${await random.sha256('comment:mina:e8')}`, '"Once"')
  expect(await readSecureDraft('comment:mina:e8')).toBe('Once')
  await saveSecureDraft('comment:mina:e8', null)
  expect(await readSecureDraft('comment:mina:e8')).toBeNull()
})

test('a draft that is too long for the secure store is refused', async () => {
  const draftOf = (length: number) => 'x'.repeat(length - 2)
  await saveSecureDraft('long', draftOf(11_999))
  await expect(saveSecureDraft('long', draftOf(12_000))).rejects.toThrow('Draft is too large to save.')
})

test('a draft is not deleted to make room for others while the viewer still works on it', async () => {
  for (let others = 0; others < 150; others++) {
    await saveSecureDraft('comment:mina:e5', 'What a')
    await saveSecureDraft(`comment:mina:other ${others}`, '')
    expect(await readSecureDraft('comment:mina:e5')).toBe('What a')
  }
})
