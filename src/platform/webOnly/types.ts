/**
 * Returns the accessibility props `told` in browsers, and no props on phones. Use it for a role or label that
 * only browsers need.
 */
export type WebOnly = <Told extends object>(told: Told) => Partial<Told>
