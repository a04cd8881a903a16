/**
 * Matches an Android advertising id, which is a random UUID. Phones with personalized ads turned off return
 * only zeros, which don't match.
 */
export const GAID = /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/i

export const validGaid = (id: unknown): id is string => typeof id === 'string' && GAID.test(id)
