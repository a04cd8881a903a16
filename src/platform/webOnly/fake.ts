export { webOnly } from './index'
