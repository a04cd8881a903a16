export { ConsumerLayout as default } from '@/shell/root/ConsumerLayout'
