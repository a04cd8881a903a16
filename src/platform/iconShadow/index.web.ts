export { dropShadow as iconShadow } from './dropShadow'
