/** Random ids only: a phone whose owner wants no personal ads gives one that is all zeros. */
export const GAID = /^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/i

export const validGaid = (id: unknown): id is string => typeof id === 'string' && GAID.test(id)
