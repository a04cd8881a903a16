export { FittedText, type FittedTextProps } from './index'
