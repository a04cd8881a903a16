export { Layout as default } from '@/shell/root/Layout'
