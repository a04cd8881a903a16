/** Lets a button give way beside its neighbours instead of leaving the screen. */
export const shrinking = { flexShrink: 1, maxWidth: '100%' } as const
