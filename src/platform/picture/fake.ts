/** The phone's own picture component draws in unit tests as well. */
export { PictureView } from './index'
export type { PictureProps, PictureSize, PictureSource } from './types'
