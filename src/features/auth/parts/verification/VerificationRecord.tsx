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
  const isDeclaration = status.method === 'DECLARATION'
  const identity = isDeclaration || compact ? null : status.identity
  const statusValue = status.verified
    ? { badge: <KBadge tone="ok">{isDeclaration ? copy.confirmedState : copy.verifiedState}</KBadge> }
    : { value: isVerificationExpired(status) ? copy.expiredState : copy.unverifiedState }

  const rows = [
    !compact && { label: copy.status, ...statusValue },
    identity && { label: copy.name, value: identity.maskedName },
    identity && { label: copy.birthDate, value: identity.maskedBirthDate },
    status.verifiedAt && { label: copy.date, value: formatDate(status.verifiedAt, locale) },
    { label: copy.method, value: isDeclaration ? copy.declarationMethod : copy.phoneMethod },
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
