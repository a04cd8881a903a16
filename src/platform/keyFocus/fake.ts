export { useKeyFocus } from './index'
