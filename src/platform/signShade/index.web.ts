export type { SignShade } from './types'

export { shadeAround as signShade } from './shadeAround'
