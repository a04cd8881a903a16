import { signedIn, type Handlers } from './handler'

export const walletHandlers: Handlers = {
  wallet: call => ({ balance: signedIn(call).coins, frozen: false, entries: [] }),
}
