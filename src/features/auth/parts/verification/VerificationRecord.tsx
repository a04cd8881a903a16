import { Fragment } from 'react'
import { useVorda } from '@/client/useVorda'
import type { AdultVerificationStatus } from '@/contract/adultVerification'
import { formatDate } from '@/copy/format'
import { KBadge } from '@/design/kit/KBadge'
import { SummaryCard } from '@/design/rows/SummaryCard'
import { SummaryDivider } from '@/design/rows/SummaryDivider'
import { SummaryRow } from '@/design/rows/SummaryRow'
import { adultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { isVerificationExpired } from '@/rules/auth/isVerificationExpired'

interface VerificationRecordProps {
  status: AdultVerificationStatus
  /** True to show only the date and the method. */
  compact?: boolean
}

/** What the service stores about the viewer's verification. */
export function VerificationRecord({ status, compact = false }: VerificationRecordProps) {
  const { locale } = useVorda()
  const copy = adultVerificationCopy(locale)
  const declared = status.method === 'DECLARATION'
  const person = declared || compact ? null : status.identity
  const state = status.verified
    ? { badge: <KBadge tone="ok">{declared ? copy.confirmedState : copy.verifiedState}</KBadge> }
    : { value: isVerificationExpired(status) ? copy.expiredState : copy.unverifiedState }

  const rows = [
    !compact && { label: copy.status, ...state },
    person && { label: copy.name, value: person.maskedName },
    person && { label: copy.birthDate, value: person.maskedBirthDate },
    status.verifiedAt && { label: copy.date, value: formatDate(status.verifiedAt, locale) },
    { label: copy.method, value: declared ? copy.declarationMethod : copy.phoneMethod },
    !compact && status.expiresAt && { label: copy.expiry, value: formatDate(status.expiresAt, locale) },
  ].filter(row => !!row)

  return (
    <SummaryCard>
      {rows.map((row, index) => (
        <Fragment key={row.label}>
          {index > 0 && <SummaryDivider />}
          <SummaryRow {...row} />
        </Fragment>
      ))}
    </SummaryCard>
  )
}
