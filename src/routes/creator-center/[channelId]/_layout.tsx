export { CreatorCenterLayout as default } from '@/shell/CreatorCenterLayout'
