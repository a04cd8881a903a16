import { useState } from 'react'
import { StyleSheet, Text } from 'react-native'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { ChannelAudience, CoinActivityTotals } from '@/contract/channelAnalytics'
import { formatCount, noBreakHyphens, noBreakWithinParts, type CountForms } from '@/copy/format'
import { appText } from '@/design/appStyles'
import { web } from '@/design/theme'
import { Choose } from '@/features/creator/Choose'
import { Feedback } from '@/features/creator/Feedback'
import { Page } from '@/features/creator/Page'
import { RefreshButton } from '@/features/creator/RefreshButton'
import { StudioCard } from '@/features/creator/StudioCard'
import { StudioText } from '@/features/creator/StudioText'
import { useStudioText } from '@/features/creator/useStudioText'
import { AUDIENCE_WORDS } from '../parts/audienceWords'
import { STUDIO_SHELL_WORDS } from '../parts/studioShellWords'
import { useLastLoadedData } from '../parts/useLastLoadedData'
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

type Word = keyof typeof AUDIENCE_WORDS

const isWord = (status: string): status is Word => Object.hasOwn(AUDIENCE_WORDS, status)

function Totals({ title, totals }: { title: Word; totals: CoinActivityTotals }) {
  const { locale } = useVorda()
  const say = useStudioText(AUDIENCE_WORDS)
  return (
    <StudioCard>
      <Text accessibilityRole="header" style={styles.title}>
        {say(title)}
      </Text>
      {Object.entries(totals).map(([status, { count, coins }]) => {
        const label = isWord(status) ? say(status) : status // the app may not know a new status
        const receipts = formatCount(count, RECEIPTS, locale)
        return (
          <StudioText key={status}>
            {noBreakWithinParts(`${label}: ${say('coins', { receipts, coins })}`)}
          </StudioText>
        )
      })}
    </StudioCard>
  )
}

function Report({ audience }: { audience: ChannelAudience }) {
  const say = useStudioText(AUDIENCE_WORDS)
  const { from, to, followers, savedWorks, fanComments, accessPurchases, financial } = audience
  // `audience` never contains visits or completed views. Its optional `views` are not shown on this page.
  const notMeasured = say('notMeasured')
  const rows = [
    ['followers', followers],
    ['savedWorks', savedWorks],
    ['fanComments', fanComments],
    ['purchases', accessPurchases],
    ['visits', notMeasured],
    ['views', notMeasured],
    ['completed', notMeasured],
  ] as const satisfies readonly (readonly [Word, unknown])[]
  return (
    <>
      <StudioText>{noBreakHyphens(`${from.slice(0, 10)} – ${to.slice(0, 10)} · UTC`)}</StudioText>
      <StudioCard>
        {rows.map(([label, value]) => (
          <StudioText key={label} muted={value === notMeasured}>
            {`${say(label)}: ${value}`}
          </StudioText>
        ))}
      </StudioCard>
      {financial ? (
        <>
          <Totals title="purchases" totals={financial.access} />
          <Totals title="thanks" totals={financial.thanks} />
        </>
      ) : (
        <StudioText>{say('ownerOnly')}</StudioText>
      )}
      <StudioCard>
        <StudioText>{say('noSettlement')}</StudioText>
        <StudioText muted>{say('settlementNote')}</StudioText>
      </StudioCard>
    </>
  )
}

/** Shows a channel's followers, saved works, comments and sales. */
export function AudienceScreen() {
  const { channel } = useStudio()
  const { locale } = useVorda()
  const say = useStudioText(AUDIENCE_WORDS)
  const sayShell = useStudioText(STUDIO_SHELL_WORDS)
  const [days, setDays] = useState('30')
  const [workId, setWorkId] = useState('')
  const workFilter = workId && `&workId=${encodeURIComponent(workId)}`
  const { data, error, loading, reload } = useRead<'channelAudience'>(
    `/api/beta/channels/${channel.id}/audience?days=${days}${workFilter}&locale=${locale}`,
  )
  // The works stay selectable while the data for another period or work loads.
  const works = (useLastLoadedData(data)?.works ?? []).map(({ id, title }) => ({ value: id, label: title }))
  return (
    <Page head={<StudioLinks />} title={sayShell('audience')} testID="studio-audience-screen">
      <Choose
        label={say('period')}
        value={days}
        options={PERIODS.map(value => ({ value, label: say('days', { days: value }) }))}
        onChange={setDays}
      />
      <Choose
        testID="choice-work"
        label={say('work')}
        value={workId}
        options={[{ value: '', label: say('allWorks') }, ...works]}
        onChange={setWorkId}
      />
      <Feedback error={error} />
      <RefreshButton busy={loading} onPress={() => void reload()}>
        {say('refresh')}
      </RefreshButton>
      {data && <Report audience={data} />}
    </Page>
  )
}

const styles = StyleSheet.create({
  title: { ...appText.titleSm, color: web.text1 },
})
