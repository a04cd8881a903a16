export { AppWindow } from './AppWindow.web'
export { Modal } from './Modal.web'
export { Opened, useBeginning } from './Opened'
