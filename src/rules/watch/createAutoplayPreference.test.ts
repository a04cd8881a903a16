import { createAutoplayPreference } from './createAutoplayPreference'

const storeWith = (text: () => Promise<string | null>) => ({
  getItemAsync: text,
  setItemAsync: jest.fn<Promise<void>, [string, string]>(),
})

test.each([
  ['false', false],
  ['FALSE', true],
  ['true', true],
  [null, true],
])('with "%s" stored on the device, autoplay is %s', async (text, on) => {
  expect(await createAutoplayPreference(storeWith(async () => text)).readAutoplayNext()).toBe(on)
})

test('autoplay stays on when the stored setting cannot be read', async () => {
  const store = storeWith(() => Promise.reject(new Error('locked')))
  expect(await createAutoplayPreference(store).readAutoplayNext()).toBe(true)
})

test('the last choice is stored last, even if an earlier write takes long and fails', async () => {
  const store = storeWith(async () => null)
  let failFirst = () => {}
  const slow = new Promise<void>((_, reject) => (failFirst = () => reject(new Error('full'))))
  store.setItemAsync.mockReturnValueOnce(slow)
  const { saveAutoplayNext } = createAutoplayPreference(store)
  const [first, second] = [saveAutoplayNext(true), saveAutoplayNext(false)]
  await Promise.resolve()
  expect(store.setItemAsync.mock.calls.map(([, text]) => text)).toEqual(['true'])

  failFirst()
  await expect(first).rejects.toThrow('full')
  await second
  expect(store.setItemAsync.mock.lastCall).toEqual(['vorda_player_autoplay_next', 'false'])
})
