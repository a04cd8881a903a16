/** The phone's own picture component draws in unit tests as well. */
export { PICTURE_BUTTON, PictureView } from './index'
