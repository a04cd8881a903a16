/** Unit tests render the phone's own component. */
export { PICTURE_BUTTON, PictureView } from './index'
