import type { Account } from './createWorld'

/**
 * Creates a store with one value for each account, such as `const blocked = perAccount(() => new
 * Set<string>())`. Choosing a scenario replaces all accounts, so it also resets these values.
 */
export function perAccount<State>(create: (account: Account) => State): (account: Account) => State {
  const states = new WeakMap<Account, State>()
  return account => {
    const existingState = states.get(account)
    if (existingState !== undefined) return existingState
    const newState = create(account)
    states.set(account, newState)
    return newState
  }
}
