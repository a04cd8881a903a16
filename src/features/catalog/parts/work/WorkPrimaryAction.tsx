import { StyleSheet } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import type { PublicWorkVideo, WorkDetail } from '@/contract/works'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { goTo } from '@/design/navigation/goTo'
import { kit } from '@/design/theme'
import { episodePath, shortVideoPath } from '@/rules/catalog/workPaths'
import { episodeLabel } from '@/rules/episodes/episodeNames'
import { primaryActionLabel, workPrimaryTarget } from '@/rules/episodes/playTarget'

interface WorkPrimaryActionProps {
  detail: WorkDetail
  preview: boolean
  firstClip: PublicWorkVideo | null
}

/** The button that plays what the viewer most likely wants to watch next. */
export function WorkPrimaryAction({ detail, preview, firstClip }: WorkPrimaryActionProps) {
  const { locale } = useVorda()
  const target = workPrimaryTarget(detail, firstClip)
  if (!target) return null

  function linkTo(to: NonNullable<typeof target>) {
    if (to.kind === 'clip') {
      return { path: shortVideoPath(to.clip, detail.work), label: message(locale, 'workDetail.watchShorts') }
    }
    const { access, number } = to.episode
    return {
      path: episodePath(to.episode),
      label: primaryActionLabel(to.kind, access.state === 'YOUTUBE', episodeLabel(number, locale), locale),
    }
  }
  const { path, label } = linkTo(target)
  return (
    <KButton
      size="l"
      variant="primary"
      testID="work-play"
      accessibilityState={{ disabled: preview }}
      onPress={() => goTo(path)}
      layout={styles.button}
    >
      <Icon name="play" filled size={16} color={kit.primaryFg} />
      {label}
    </KButton>
  )
}

const styles = StyleSheet.create({ button: { flex: 1 } })
