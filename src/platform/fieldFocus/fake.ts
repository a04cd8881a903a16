export { fieldFocus } from './index'
