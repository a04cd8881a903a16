/** Lets a button shrink beside its neighbours instead of overflowing the screen. */
export const shrinkableStyle = { flexShrink: 1, maxWidth: '100%' } as const
