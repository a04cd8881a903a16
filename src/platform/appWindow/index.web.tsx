export { AppWindow } from './AppWindow.web'
export { Modal } from './Modal.web'
export { FocusScope, useInitialFocus } from './FocusScope'
