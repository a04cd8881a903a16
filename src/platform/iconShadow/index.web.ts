export { shadeAround as iconShadow } from './shadeAround'
