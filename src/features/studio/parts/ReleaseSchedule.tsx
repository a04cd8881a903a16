import { useState } from 'react'
import { noBreakHyphens } from '@/copy/format'
import { Choose } from '@/features/creator/Choose'
import { StudioButton } from '@/features/creator/StudioButton'
import { StudioSection } from '@/features/creator/StudioCard'
import { StudioText } from '@/features/creator/StudioText'
import { StudioField } from '@/features/creator/StudioField'
import { Toggle } from '@/features/creator/Toggle'
import { useStudioText } from '@/features/creator/useStudioText'
import { nextReleaseHourIso, releaseIsoOf, releasePartsOf, releaseZoneOf } from '@/rules/studio/releaseTimes'
import { localZone, releaseZones, searchTimeZones, zoneLabel } from '@/rules/studio/timeZones'
import { parseReleaseInput, releaseFieldTexts } from '@/rules/studio/typedRelease'
import { RELEASE_WORDS } from './releaseWords'

interface ReleaseScheduleProps {
  /** The release date in ISO 8601 format, or null if there is none. Invalid input is passed on as typed. */
  value: string | null
  onChange: (value: string | null) => void
  /** The issue key of the release date, which is also part of the test ids. */
  issueKey: string
  error?: string | null
  disabled?: boolean
}

interface Texts {
  date: string
  time: string
}

const MAX_RESULTS = 6

/**
 * Schedules an episode's release. An episode without a date has no schedule, so emptying the date field also
 * turns off the switch and hides the fields.
 */
export function ReleaseSchedule({ value, onChange, issueKey, error, disabled }: ReleaseScheduleProps) {
  const say = useStudioText(RELEASE_WORDS)
  const [zone, setZone] = useState(() => releaseZoneOf(value))
  const [search, setSearch] = useState('')
  // The date and time as typed, with the `value` that results from them. While one of them is wrong, `value`
  // contains the typed texts. If `value` is then changed elsewhere, the fields show the changed value
  // instead.
  const [typed, setTyped] = useState<(Texts & { result: string | null }) | null>(null)

  const texts: Texts = typed?.result === value ? typed : releaseFieldTexts(value, zone)
  const { dateWrong, timeWrong } = parseReleaseInput({ ...texts, zone })
  const wrong = dateWrong || timeWrong
  // If only the time is wrong, the time field gets the issue key, so that the editor focuses it.
  const onlyTimeWrong = timeWrong && !dateWrong

  function changeValue(next: string | null) {
    if (next !== value) onChange(next)
  }

  function changeTexts(change: Partial<Texts>, newZone = zone) {
    const next = { ...texts, ...change }
    const newValue = parseReleaseInput({ ...next, zone: newZone }).value
    setTyped({ ...next, result: newValue })
    changeValue(newValue)
  }

  function schedule(on: boolean) {
    setTyped(null)
    // `nextReleaseHourIso` returns UTC, but a release is stored with the offset of its time zone.
    changeValue(on ? releaseIsoOf(releasePartsOf(nextReleaseHourIso(), zone)) : null)
  }

  /** Keeps the typed date and time, and interprets them in the new time zone. */
  function changeZone(next: string) {
    setZone(next)
    setSearch('')
    changeTexts({}, next)
  }

  /** On blur, the fields show the date as understood: 31 February becomes 3 March. */
  const handleBlur = () => !wrong && setTyped(null)

  return (
    <StudioSection title={say('title')}>
      <Toggle
        testID={`toggle-${issueKey}`}
        label={say('schedule')}
        value={value !== null}
        onChange={schedule}
        disabled={disabled}
      />
      {value === null ? (
        <StudioText muted>{say('none')}</StudioText>
      ) : (
        <>
          <StudioField
            label={say('date')}
            value={texts.date}
            onChange={date => changeTexts({ date })}
            onBlur={handleBlur}
            maxLength={10}
            issueKey={onlyTimeWrong ? undefined : issueKey}
            error={dateWrong ? say('dateNotTaken') : onlyTimeWrong ? null : error}
            disabled={disabled}
          />
          <StudioField
            label={say('time')}
            value={texts.time}
            onChange={time => changeTexts({ time })}
            onBlur={handleBlur}
            maxLength={5}
            issueKey={onlyTimeWrong ? issueKey : undefined}
            error={timeWrong ? say('timeNotTaken') : null}
            disabled={disabled}
          />
          <Choose
            testID={`choice-${issueKey}-zone`}
            label={say('zone')}
            value={zone}
            options={releaseZones(localZone(), zone).map(zoneName => ({
              value: zoneName,
              label: zoneLabel(zoneName),
            }))}
            onChange={changeZone}
            disabled={disabled}
          />
          <StudioField
            testID={`field-${issueKey}-zone-search`}
            label={say('search')}
            value={search}
            onChange={setSearch}
            disabled={disabled}
          />
          {searchTimeZones(search, MAX_RESULTS).map(zoneName => (
            <StudioButton
              key={zoneName}
              compact
              testID={`zone-${zoneName}`}
              onPress={() => changeZone(zoneName)}
              disabled={disabled}
            >
              {zoneLabel(zoneName)}
            </StudioButton>
          ))}
          {!wrong && <StudioText muted>{say('savedAs', { value: noBreakHyphens(value) })}</StudioText>}
        </>
      )}
    </StudioSection>
  )
}
