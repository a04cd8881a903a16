import { account } from './ko/account'
import { browsing } from './ko/browsing'
import { channels } from './ko/channels'
import { coins } from './ko/coins'
import { community } from './ko/community'
import { media } from './ko/media'
import { prices } from './ko/prices'
import { release } from './ko/release'
import { watching } from './ko/watching'
import { works } from './ko/works'

/** The Korean catalog that ships with the app. */
export const ko = {
  ...browsing,
  ...watching,
  ...coins,
  ...community,
  ...account,
  ...channels,
  ...works,
  ...media,
  ...prices,
  ...release,
}
