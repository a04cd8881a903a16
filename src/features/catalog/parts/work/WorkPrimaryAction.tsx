import { StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import type { PublicWorkVideo, WorkDetail } from '@/contract/works'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { goTo } from '@/design/navigation/goTo'
import { kit } from '@/design/theme'
import { episodePath, shortVideoPath } from '@/rules/catalog/workPaths'
import { episodeLabel } from '@/rules/episodes/episodeNames'
import { primaryActionLabel, workPrimaryTarget, type PlayTarget } from '@/rules/episodes/playTarget'

interface WorkPrimaryActionProps {
  detail: WorkDetail
  preview: boolean
  firstClip: PublicWorkVideo | null
}

function targetLabel(target: PlayTarget, locale: UiLocale) {
  if (target.kind === 'clip') return message(locale, 'workDetail.watchShorts')
  const { access, number } = target.episode
  return primaryActionLabel(target.kind, access.state === 'YOUTUBE', episodeLabel(number, locale), locale)
}

/** The button that plays what the viewer most likely wants to watch next. */
export function WorkPrimaryAction({ detail, preview, firstClip }: WorkPrimaryActionProps) {
  const { locale } = useVorda()
  const target = workPrimaryTarget(detail, firstClip)
  if (!target) return null

  const path = target.kind === 'clip' ? shortVideoPath(target.clip, detail.work) : episodePath(target.episode)
  return (
    <KButton
      size="l"
      variant="primary"
      testID="work-play"
      // Disables the button, but unlike `disabled` keeps its normal look.
      accessibilityState={{ disabled: preview }}
      onPress={() => goTo(path)}
      layout={styles.button}
    >
      <Icon name="play" filled size={16} color={kit.primaryFg} />
      {targetLabel(target, locale)}
    </KButton>
  )
}

const styles = StyleSheet.create({ button: { flex: 1 } })
