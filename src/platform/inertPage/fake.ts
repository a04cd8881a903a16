export { InertPage, InertView } from './index'
