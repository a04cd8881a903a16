export { PendingScreen as default } from '@/shell/frame/PendingScreen'
