import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { AdultVerificationStatus } from '@/contract/adultVerification'
import { noBreakSeparators } from '@/copy/format'
import { appSize, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KIconButton } from '@/design/kit/KIconButton'
import { KTextButton } from '@/design/kit/KTextButton'
import { Notice } from '@/design/kit/Notice'
import { SheetScrollView } from '@/design/sheet/SheetScrollView'
import { useAnnounce } from '@/design/pieces/LiveText'
import { DialogTitle } from '@/design/sheet/DialogTitle'
import { kit, theme, web } from '@/design/theme'
import type { AdultVerificationCopy } from '@/rules/auth/adultVerificationCopy'
import { isWaitingStage, type FullScreenVerificationStage } from '@/rules/auth/verificationView'
import { LabelledSpinner } from './LabelledSpinner'
import { GuideRow } from './GuideRow'
import { VerificationUnavailableNotes } from './VerificationUnavailableNotes'
import { VerificationAction } from './VerificationAction'
import { VerificationMark } from './VerificationMark'
import { VerificationRecord } from './VerificationRecord'
import { verificationType } from './verificationType'

export interface VerificationFullScreenProps {
  stage: FullScreenVerificationStage
  copy: AdultVerificationCopy
  /** The viewer's status after a completed identity check. */
  completed: AdultVerificationStatus | null
  /** Seconds until the page that asked for the verification opens automatically. */
  countdown: number
  failureText: string | null
  ownPhoneNotice: boolean
  /** True when the check can't start. */
  disabled: boolean
  /** The message when the viewer's status could not be loaded. */
  error: string | null
  unavailable: boolean
  resumeLabel?: string
  start: () => void
  resume: () => void
  leave: () => void
  goHome: () => void
  retry: () => void
  support: () => void
  privacy: () => void
  reload: () => void
}

const TITLES = {
  guide: 'phoneTitle',
  complete: 'completeTitle',
  underage: 'underageTitle',
  failed: 'failedTitle',
  checking: 'checking',
  preparing: 'preparing',
} as const satisfies Record<FullScreenVerificationStage, keyof AdultVerificationCopy>

const MARKS = { complete: 'check', underage: 'age', failed: 'error' } as const

/** The full-screen stages of the age verification, from the guide to the result. */
export function VerificationFullScreen(props: VerificationFullScreenProps) {
  const { stage, copy, leave } = props
  const insets = useSafeAreaInsets()
  const waiting = isWaitingStage(stage)
  const isGuide = stage === 'guide'
  useAnnounce(copy[TITLES[stage]], 'state')
  return (
    <View style={[styles.screen, { paddingTop: insets.top, paddingBottom: insets.bottom }]}>
      {stage !== 'complete' && (
        <View style={[styles.header, waiting && styles.centredHeader]}>
          {!waiting && (
            <KIconButton label={copy.close} onPress={leave}>
              <Icon name="close" size={kit.ibtnIcon} color={web.text1} />
            </KIconButton>
          )}
          <Text style={styles.headerTitle}>{copy.title}</Text>
        </View>
      )}
      <SheetScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
        <View style={[styles.main, isGuide && styles.guide]}>
          <StageMark stage={stage} label={copy[TITLES[stage]]} />
          <DialogTitle style={[styles.title, isGuide && styles.atStart]}>{copy[TITLES[stage]]}</DialogTitle>
          <StageBody {...props} />
        </View>
        {!waiting && <StageActions {...props} />}
      </SheetScrollView>
    </View>
  )
}

function StageMark({ stage, label }: { stage: FullScreenVerificationStage; label: string }) {
  if (stage === 'checking' || stage === 'preparing') return <LabelledSpinner label={label} />
  if (stage !== 'guide') return <VerificationMark kind={MARKS[stage]} locked={stage === 'underage'} />
  return (
    <View style={styles.guideMark}>
      <VerificationMark size={44} />
    </View>
  )
}

const Description = ({ children, atStart = false }: { children: ReactNode; atStart?: boolean }) => (
  <Text style={[styles.description, atStart && styles.atStart]}>{children}</Text>
)

function StageBody({
  stage,
  copy,
  completed,
  failureText,
  ownPhoneNotice,
  ...rest
}: VerificationFullScreenProps) {
  switch (stage) {
    case 'guide':
      return (
        <>
          <Description atStart>{copy.phoneDescription}</Description>
          <View style={styles.stretched}>
            <GuideRow phone divided title={copy.phoneNeeded} detail={copy.carrier} />
            <GuideRow title={copy.accountProof} detail={copy.accountProofDetail} />
            <KTextButton
              size="m"
              underline
              accessibilityRole="link"
              onPress={rest.privacy}
              layout={styles.link}
            >
              {noBreakSeparators(copy.privacyDetails)}
            </KTextButton>
          </View>
          <VerificationUnavailableNotes
            copy={copy}
            error={rest.error}
            unavailable={rest.unavailable}
            reload={rest.reload}
          />
        </>
      )
    case 'complete':
      return (
        <>
          <Description>{copy.completeDescription}</Description>
          {completed && (
            <View style={styles.stretched}>
              <VerificationRecord compact status={completed} />
            </View>
          )}
        </>
      )
    case 'underage':
      return <Description>{copy.underageDescription}</Description>
    case 'failed':
      return (
        <>
          <Description>{failureText ?? copy.failedDescription}</Description>
          {ownPhoneNotice && (
            <View style={styles.stretched}>
              <Notice standing mark={<Icon name="phone" size={20} color={web.text1} />}>
                {copy.ownPhone}
              </Notice>
            </View>
          )}
        </>
      )
    default:
      return <Description>{copy.checkingNote}</Description>
  }
}

function StageActions({
  stage,
  copy,
  disabled,
  resumeLabel,
  countdown,
  ...actions
}: VerificationFullScreenProps) {
  const choices = {
    guide: { first: [copy.phoneMethod, actions.start], second: [copy.contact, actions.support] },
    complete: { first: [resumeLabel ?? copy.resume, actions.resume], second: [copy.home, actions.goHome] },
    underage: { first: [copy.otherStories, actions.goHome], second: [copy.back, actions.leave] },
    failed: { first: [copy.tryVerification, actions.retry], second: [copy.contact, actions.support] },
  } as const
  if (stage === 'checking' || stage === 'preparing') return null
  const [first, onFirst] = choices[stage].first
  const [second, onSecond] = choices[stage].second
  return (
    <View style={styles.actions}>
      {stage === 'complete' && <Text style={styles.countdown}>{copy.countdown(countdown)}</Text>}
      <VerificationAction disabled={stage === 'guide' && disabled} onPress={onFirst}>
        {first}
      </VerificationAction>
      <VerificationAction quiet onPress={onSecond}>
        {second}
      </VerificationAction>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: appSize.header,
    gap: theme.space[4],
    paddingHorizontal: web.gutter - (kit.ibtn - kit.ibtnIcon) / 2,
  },
  centredHeader: { justifyContent: 'center' },
  headerTitle: { ...appText.headline, color: web.text1 },
  content: {
    flexGrow: 1,
    width: '100%',
    maxWidth: 560,
    alignSelf: 'center',
    gap: theme.space[24],
    paddingHorizontal: web.gutter,
    paddingTop: theme.space[24],
    paddingBottom: theme.space[16],
  },
  main: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: theme.space[16] },
  guide: { alignItems: 'flex-start', justifyContent: 'flex-start' },
  /** The shield is narrower than its box, so this aligns its edge with the text below. */
  guideMark: { marginLeft: -5 },
  title: { ...verificationType.heading, color: web.text1, textAlign: 'center' },
  description: { ...verificationType.body, color: web.text2, textAlign: 'center' },
  atStart: { textAlign: 'left' },
  stretched: { alignSelf: 'stretch', marginTop: theme.space[8] },
  link: { minHeight: appSize.target, marginTop: theme.space[8] },
  actions: { gap: theme.space[8] },
  countdown: { ...appText.label, color: web.text3, textAlign: 'center' },
})
