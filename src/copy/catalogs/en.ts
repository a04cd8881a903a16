import { account } from './en/account'
import { browsing } from './en/browsing'
import { channels } from './en/channels'
import { coins } from './en/coins'
import { community } from './en/community'
import { media } from './en/media'
import { prices } from './en/prices'
import { release } from './en/release'
import { watching } from './en/watching'
import { works } from './en/works'

/** The English catalog that ships with the app. */
export const en = {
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
