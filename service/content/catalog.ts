import { afterBell } from './series/afterBell'
import { lanternRow } from './series/lanternRow'
import { moonwell } from './series/moonwell'
import { ninthFloor } from './series/ninthFloor'
import { oddSocks } from './series/oddSocks'
import { saltAndIron } from './series/saltAndIron'
import { staticHour } from './series/staticHour'
import { twoUmbrellas } from './series/twoUmbrellas'

export { channels } from './channels'
export { comments } from './comments'
export { posts } from './posts'
export { shorts } from './shorts'

export const series = [
  ...lanternRow,
  ...ninthFloor,
  ...saltAndIron,
  ...moonwell,
  ...oddSocks,
  ...afterBell,
  ...staticHour,
  ...twoUmbrellas,
]
