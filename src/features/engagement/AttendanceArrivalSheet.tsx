import type { AttendanceClaim } from '@/contract/attendance'
import { ArrivalBody, type ArrivalBodyProps } from './parts/ArrivalBody'
import { AttendanceSheetFrame } from './parts/AttendanceSheetFrame'

interface AttendanceArrivalSheetProps extends Pick<ArrivalBodyProps, 'context' | 'onDone' | 'onGo'> {
  /** Null closes the sheet. */
  claim: AttendanceClaim | null
}

/** Shows the coins that the viewer got for a check-in. */
export const AttendanceArrivalSheet = ({ claim, context, onDone, onGo }: AttendanceArrivalSheetProps) => (
  <AttendanceSheetFrame testID="attendance-arrival" visible={claim !== null} onClose={onDone}>
    {openSetup =>
      claim && <ArrivalBody claim={claim} context={context} onDone={onDone} onGo={onGo} onSetup={openSetup} />
    }
  </AttendanceSheetFrame>
)
