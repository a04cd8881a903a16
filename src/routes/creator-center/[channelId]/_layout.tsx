export { CreatorCenterLayout as default } from '@/shell/root/CreatorCenterLayout'
