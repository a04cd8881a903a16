import { createLoadClient } from './createLoadClient'

/** The app's one cache of server reads. */
export const loadClient = createLoadClient()
