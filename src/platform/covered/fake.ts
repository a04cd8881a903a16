export type { CoverablePartProps, CoverableProps } from './types'

export { Coverable, CoverablePart } from './index'
