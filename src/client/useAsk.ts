import { askAs } from './ask'
import { useVorda } from './useVorda'

/** The calls of a page, for whom it was drawn, as in `ask<'saveWork'>(address, { body: { saved: true }, ifLost: 'sendAgain' })`. */
export const useAsk = () => askAs(useVorda().viewer?.id)
