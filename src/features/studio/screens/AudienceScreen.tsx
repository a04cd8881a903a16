import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { ChannelAudience, CoinActivityTotals } from '@/contract/channelAnalytics'
import { formatCount, wholeParts, type CountForms } from '@/copy/format'
import { appText } from '@/design/appStyles'
import { web } from '@/design/theme'
import { Choose } from '@/features/creator/Choose'
import { Feedback } from '@/features/creator/Feedback'
import { Page } from '@/features/creator/Page'
import { RefreshButton } from '@/features/creator/RefreshButton'
import { StudioCard } from '@/features/creator/StudioCard'
import { StudioCopy } from '@/features/creator/StudioCopy'
import type { Phrase } from '@/rules/phrase'
import { AUDIENCE_WORDS } from '../parts/audienceWords'
import { SHELL_WORDS } from '../parts/shellWords'
import { useLastAnswer } from '../parts/useLastAnswer'
import { useStudioPhrase } from '../parts/useStudioPhrase'
import { StudioLinks } from '../StudioLinks'
import { useStudio } from '../useStudio'

const PERIODS = ['7', '30', '90']

const RECEIPTS: CountForms = {
  en: ['{n} receipt', '{n} receipts'],
  ko: '영수증 {n}건',
  ja: '領収書{n}件',
  'zh-Hant': '{n} 張收據',
  'zh-Hans': '{n} 张收据',
  pt: ['{n} recibo', '{n} recibos'],
  es: ['{n} recibo', '{n} recibos'],
}

const STATUS_WORDS: ReadonlyMap<string, Phrase> = new Map(Object.entries(AUDIENCE_WORDS))

function Totals({ title, totals }: { title: Phrase; totals: CoinActivityTotals }) {
  const { locale } = useVorda()
  const say = useStudioPhrase()
  return (
    <StudioCard>
      <Text accessibilityRole="header" style={styles.title}>
        {say(title)}
      </Text>
      {Object.entries(totals).map(([status, { count, coins }]) => {
        const known = STATUS_WORDS.get(status)
        const receipts = formatCount(count, RECEIPTS, locale)
        return (
          <StudioCopy key={status}>
            {wholeParts(`${known ? say(known) : status}: ${say(AUDIENCE_WORDS.coins, { receipts, coins })}`)}
          </StudioCopy>
        )
      })}
    </StudioCard>
  )
}

function Report({ audience }: { audience: ChannelAudience }) {
  const say = useStudioPhrase()
  const { from, to, followers, savedWorks, fanComments, accessPurchases, financial } = audience
  const notMeasured = say(AUDIENCE_WORDS.notMeasured)
  const rows = [
    [AUDIENCE_WORDS.followers, followers],
    [AUDIENCE_WORDS.savedWorks, savedWorks],
    [AUDIENCE_WORDS.fanComments, fanComments],
    [AUDIENCE_WORDS.purchases, accessPurchases],
    [AUDIENCE_WORDS.visits, notMeasured],
    [AUDIENCE_WORDS.views, notMeasured],
    [AUDIENCE_WORDS.completed, notMeasured],
  ] as const
  return (
    <>
      <StudioCopy>{`${from.slice(0, 10)} – ${to.slice(0, 10)} · UTC`}</StudioCopy>
      <StudioCard>
        {rows.map(([label, value]) => (
          <StudioCopy key={label.en} muted={value === notMeasured}>
            {`${say(label)}: ${value}`}
          </StudioCopy>
        ))}
      </StudioCard>
      {financial ? (
        <>
          <Totals title={AUDIENCE_WORDS.purchases} totals={financial.access} />
          <Totals title={AUDIENCE_WORDS.thanks} totals={financial.thanks} />
        </>
      ) : (
        <StudioCopy>{say(AUDIENCE_WORDS.ownerOnly)}</StudioCopy>
      )}
      <StudioCard>
        <StudioCopy>{say(AUDIENCE_WORDS.noSettlement)}</StudioCopy>
        <StudioCopy muted>{say(AUDIENCE_WORDS.settlementNote)}</StudioCopy>
      </StudioCard>
    </>
  )
}

/** Who follows, watches and pays for a channel. */
export function AudienceScreen() {
  const { channel } = useStudio()
  const { viewer, locale } = useVorda()
  const say = useStudioPhrase()
  const [days, setDays] = useState('30')
  const [workId, setWorkId] = useState('')
  const narrowed = workId && `&workId=${encodeURIComponent(workId)}`
  const { data, error, loading, reload } = useRead<'channelAudience'>(
    `/api/beta/channels/${channel.id}/audience?days=${days}${narrowed}&locale=${locale}`,
    viewer?.id,
  )
  const works = (useLastAnswer(data)?.works ?? []).map(({ id, title }) => ({ value: id, label: title }))
  return (
    <Page head={<StudioLinks />} title={say(SHELL_WORDS.audience)} testID="studio-audience-screen">
      <Choose
        label={say(AUDIENCE_WORDS.period)}
        value={days}
        options={PERIODS.map(value => ({ value, label: say(AUDIENCE_WORDS.days, { days: value }) }))}
        onChange={setDays}
      />
      <Choose
        testID="choice-work"
        label={say(AUDIENCE_WORDS.work)}
        value={workId}
        options={[{ value: '', label: say(AUDIENCE_WORDS.allWorks) }, ...works]}
        onChange={setWorkId}
      />
      <Feedback error={error} />
      <RefreshButton busy={loading} onPress={() => void reload()}>
        {say(AUDIENCE_WORDS.refresh)}
      </RefreshButton>
      {data && <Report audience={data} />}
    </Page>
  )
}

const styles = StyleSheet.create({
  title: { ...appText.titleSm, color: web.text1 },
})
