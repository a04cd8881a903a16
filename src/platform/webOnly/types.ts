/**
 * Returns `told`, a set of accessibility props, in browsers. On phones, which need another role or label,
 * returns no props.
 */
export type WebOnly = <Told extends object>(told: Told) => Partial<Told>
