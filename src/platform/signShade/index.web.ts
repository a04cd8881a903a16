export { shadeAround as signShade } from './shadeAround'
