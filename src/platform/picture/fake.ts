/** Unit tests render the same component as phones. */
export { PICTURE_BUTTON_ROLE, PictureView } from './index'
