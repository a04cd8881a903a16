export { ConsumerLayout as default } from '@/shell/ConsumerLayout'
