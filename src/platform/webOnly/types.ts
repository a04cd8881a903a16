/**
 * Returns the accessibility props `told` in browsers, and no props on phones, where the control needs another
 * role or label.
 */
export type WebOnly = <Told extends object>(told: Told) => Partial<Told>
