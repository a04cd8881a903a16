export { useFocusWithin } from './index'
