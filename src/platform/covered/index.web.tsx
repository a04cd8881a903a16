import type { CoverableProps } from './types'

export type { CoverableProps } from './types'

/** The Tab key would otherwise walk through all pages below before it reaches the one on top. */
export const Coverable = ({ covered, children }: CoverableProps) => (
  <div inert={covered} style={{ display: 'contents' }}>
    {children}
  </div>
)
