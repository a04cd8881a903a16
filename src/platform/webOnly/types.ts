/** What only browsers are told of a view, where phones hear another role or name. */
export type WebOnly = <Told extends object>(told: Told) => Partial<Told>
