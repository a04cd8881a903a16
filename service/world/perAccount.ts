import type { Account } from './createWorld'

/**
 * What one group of operations keeps of a person, beside its handlers: `const blocked = perAccount(() => new
 * Set<string>())`. Another starting point makes other accounts, and with them the state begins anew.
 */
export function perAccount<State>(create: (account: Account) => State): (account: Account) => State {
  const states = new WeakMap<Account, State>()
  return account => {
    const known = states.get(account)
    if (known !== undefined) return known
    const created = create(account)
    states.set(account, created)
    return created
  }
}
