export { enableMouseDrag } from './index'
