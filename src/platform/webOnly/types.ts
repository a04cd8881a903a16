/**
 * Returns the accessibility `props` in browsers, and none on phones. Use it for a role or label that only
 * browsers need.
 */
export type WebOnly = <Props extends object>(props: Props) => Partial<Props>
