import { laterPage } from '@/shell/laterPage'

export default laterPage(pages => pages.AppRewardScreen)
