/** Unit tests render the phone's own component. */
export { PICTURE_BUTTON_ROLE, PictureView } from './index'
