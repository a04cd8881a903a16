export { pagerStyles } from './index'
