import { Icon } from '../icons/Icon'
import { KStatusMark, statusMarkIcon } from '../kit/KStatusMark'

const SMALL = { width: 24, height: 24 }

/** A check mark for something that is done. `small` fits beside a line of text. */
export const DoneMark = ({ small = false }) => (
  <KStatusMark layout={small && SMALL}>
    <Icon name="check" {...statusMarkIcon()} {...(small && { size: 16 })} />
  </KStatusMark>
)
