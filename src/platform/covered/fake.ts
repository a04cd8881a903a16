export { Coverable, CoverablePart } from './index'
