import { lazyPage } from '@/shell/lazyPage'

export default lazyPage(pages => pages.OwnChannelsScreen)
