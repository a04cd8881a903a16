import { tryOr } from '../tryOr'

export const LAST_LOGIN_METHOD_KEY = 'vorda.last-login-method'
export const PENDING_LOGIN_METHOD_KEY = 'vorda.pending-login-method'
export const PENDING_LOGIN_METHOD_TTL_MS = 30 * 60_000

const LOGIN_METHODS = ['google', 'apple', 'email'] as const
export type LoginMethod = (typeof LOGIN_METHODS)[number]

/** A synchronous string storage, such as `localStorage`. */
type Storage = Readonly<{
  getItem(key: string): string | null
  setItem(key: string, value: string): void
  removeItem(key: string): void
}>
type MaybeStorage = Storage | null | undefined

export const isLastLoginMethod = (value: unknown): value is LoginMethod =>
  LOGIN_METHODS.some(method => method === value)

export const readLastLoginMethod = (value: unknown): LoginMethod | null =>
  isLastLoginMethod(value) ? value : null

/** Returns the text that is stored when a sign-in starts: its method and the time in milliseconds. */
export const pendingLoginMethodValue = (method: LoginMethod, ms: number): string =>
  `${method}:${Math.floor(ms)}`

export function readPendingLoginMethod(value: string | null | undefined, now: number): LoginMethod | null {
  const [, method, at] = /^([a-z]+):([0-9]+)$/.exec(value ?? '') ?? []
  const age = now - Number(at)
  return age >= 0 && age <= PENDING_LOGIN_METHOD_TTL_MS ? readLastLoginMethod(method) : null
}

/**
 * Returns null when the storage fails. The app then only lacks the "last used" mark beside a sign-in button.
 */
const attempt = <Result>(step: () => Result): Result | null => tryOr<Result | null>(step, null)

export function rememberLoginMethod(storage: MaybeStorage, method: LoginMethod): void {
  attempt(() => {
    storage?.setItem(LAST_LOGIN_METHOD_KEY, method)
    storage?.removeItem(PENDING_LOGIN_METHOD_KEY)
  })
}

export const recallLoginMethod = (storage: MaybeStorage): LoginMethod | null =>
  attempt(() => readLastLoginMethod(storage?.getItem(LAST_LOGIN_METHOD_KEY)))

export function markPendingLoginMethod(storage: MaybeStorage, method: LoginMethod, now: number): void {
  attempt(() => storage?.setItem(PENDING_LOGIN_METHOD_KEY, pendingLoginMethodValue(method, now)))
}

/**
 * Saves the method of a started sign-in as the last one used, unless it started too long ago. Removes the
 * pending entry in any case.
 */
export function confirmPendingLoginMethod(storage: MaybeStorage, now: number): LoginMethod | null {
  return attempt(() => {
    const pendingValue = storage?.getItem(PENDING_LOGIN_METHOD_KEY)
    if (!storage || pendingValue == null) return null
    const method = readPendingLoginMethod(pendingValue, now)
    if (method) storage.setItem(LAST_LOGIN_METHOD_KEY, method)
    storage.removeItem(PENDING_LOGIN_METHOD_KEY)
    return method
  })
}
