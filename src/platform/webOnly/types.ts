/**
 * Returns `props` in browsers, and an empty object on phones. Use it for what only browsers need, such as a
 * role or a style.
 */
export type WebOnly = <Props extends object>(props: Props) => Partial<Props>
