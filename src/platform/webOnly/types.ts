/** Returns the given accessibility props in browsers, and none on phones, which need another role or label. */
export type WebOnly = <Told extends object>(told: Told) => Partial<Told>
