import { Icon } from '../icons/Icon'
import { KStatusMark, statusMarkIcon } from '../kit/KStatusMark'

const SMALL = { width: 24, height: 24 }

/** Says that something is done; the small one stands beside a line of text. */
export const DoneMark = ({ small = false }) => (
  <KStatusMark layout={small && SMALL}>
    <Icon name="check" {...statusMarkIcon()} {...(small && { size: 16 })} />
  </KStatusMark>
)
