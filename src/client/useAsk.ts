import { askAs } from './ask'
import { useVorda } from './useVorda'

/**
 * Returns `ask`, which calls the service for the current viewer, as in `ask<'saveWork'>(address, { body,
 * ifLost })`.
 */
export const useAsk = () => askAs(useVorda().viewer?.id)
