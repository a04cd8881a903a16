export type { CoverableProps } from './types'

export { Coverable } from './index'
