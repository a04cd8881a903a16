export { DragArea } from './index.web'
