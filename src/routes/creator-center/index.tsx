export { CreatorCenterOnWebScreen as default } from '@/features/creator/screens/CreatorCenterOnWebScreen'
