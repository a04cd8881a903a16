import { askAs } from './ask'
import { useVorda } from './useVorda'

/**
 * Returns `ask` for the viewer for whom the page was rendered, as in `ask<'saveWork'>(address, { body, ifLost
 * })`.
 */
export const useAsk = () => askAs(useVorda().viewer?.id)
