import { api } from './api'
import { createAsk } from './createAsk'

/** One call of an operation, as in `ask<'saveWork'>(address, { body: { saved: true } })`. */
export const ask = createAsk(api)
