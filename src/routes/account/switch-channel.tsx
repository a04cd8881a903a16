import { laterPage } from '@/shell/root/laterPage'

export default laterPage(pages => pages.OwnChannelsScreen)
