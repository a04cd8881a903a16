import {
  confirmPendingLoginMethod,
  markPendingLoginMethod,
  recallLoginMethod,
  rememberLoginMethod,
} from './loginMethod'

const storageWith = (pending?: string) => {
  const texts = new Map<string, string>(
    pending === undefined ? [] : [['vorda.pending-login-method', pending]],
  )
  return {
    texts,
    getItem: (key: string) => texts.get(key) ?? null,
    setItem: (key: string, value: string) => void texts.set(key, value),
    removeItem: (key: string) => void texts.delete(key),
  }
}

const NOW = 1_800_000_000_000

test.each([
  [`apple:${NOW}`, 'apple'],
  [`apple:${NOW - 1_800_000}`, 'apple'],
  [`apple:${NOW - 1_800_001}`, null],
  [`apple:${NOW + 1}`, null],
  [`apple: ${NOW}`, null],
  [`apple:${NOW}.0`, null],
  [`phone:${NOW}`, null],
])('after a sign-in that was stored as "%s", the last used method is %s', (pending, method) => {
  const storage = storageWith(pending)
  expect(confirmPendingLoginMethod(storage, NOW)).toBe(method)
  expect(recallLoginMethod(storage)).toBe(method)
  expect(storage.getItem('vorda.pending-login-method')).toBeNull()
})

test('ignores an unfinished sign-in when the viewer has signed in with another method since', () => {
  const storage = storageWith()
  markPendingLoginMethod(storage, 'email', NOW + 0.7)
  expect(storage.texts.get('vorda.pending-login-method')).toBe(`email:${NOW}`)
  rememberLoginMethod(storage, 'google')
  expect(confirmPendingLoginMethod(storage, NOW + 5)).toBeNull()
  expect(recallLoginMethod(storage)).toBe('google')
})

test('recalls no last used sign-in method when the storage is missing or fails', () => {
  const broken = () => {
    throw new Error('blocked')
  }
  const storage = { getItem: broken, setItem: broken, removeItem: broken }
  rememberLoginMethod(storage, 'email')
  expect([recallLoginMethod(storage), confirmPendingLoginMethod(storage, NOW)]).toEqual([null, null])
  expect([recallLoginMethod(null), confirmPendingLoginMethod(undefined, NOW)]).toEqual([null, null])
})
