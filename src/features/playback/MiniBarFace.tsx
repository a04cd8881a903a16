import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appRadius } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon } from '@/design/icons/Icon'
import { KProgress } from '@/design/kit/KProgress'
import { LiveText } from '@/design/pieces/LiveText'
import { kit, theme, web } from '@/design/theme'
import type { MiniPlayerTarget } from '@/rules/playback/miniPlayer'
import { MINI_BAR_LAYOUT } from './miniBarRect'

interface MiniBarContentProps {
  target: MiniPlayerTarget
  /** An error message, shown instead of the work's title. */
  failure?: string | null
  /** Shown over the still picture. */
  children?: ReactNode
}

/** The picture and the titles of the episode that plays. */
export const MiniBarContent = ({ target, failure, children }: MiniBarContentProps) => (
  <>
    <View style={styles.picture}>
      <Artwork uri={target.artwork} style={StyleSheet.absoluteFill} size={MINI_BAR_LAYOUT.picture} />
      {children}
    </View>
    <View style={styles.words}>
      <Text numberOfLines={1} style={styles.title}>
        {target.title}
      </Text>
      <LiveText
        numberOfLines={1}
        // Shrinks a long failure text, which would otherwise be cut off.
        adjustsFontSizeToFit={failure != null}
        minimumFontScale={0.7}
        kind="state"
        style={styles.work}
      >
        {failure ?? target.workTitle}
      </LiveText>
    </View>
  </>
)

/** A non-interactive copy of the mini player, shown while the watch page folds into it. */
export const MiniBarFace = ({ target }: { target: MiniPlayerTarget }) => (
  <View style={miniBarStyles.bar}>
    <View style={miniBarStyles.main}>
      <MiniBarContent target={target} />
    </View>
    <View style={miniBarStyles.control}>
      {/* The real bar fades in over this copy, so both must have the same icon. */}
      <Icon name={target.playing ? 'playerPause' : 'playerPlay'} color={web.text1} filled />
    </View>
    <View style={miniBarStyles.control}>
      <Icon name="close" color={web.text1} />
    </View>
    {/* Empty, because `target` doesn't contain the duration. */}
    <KProgress value={0} layout={miniBarStyles.rail} />
  </View>
)

export const miniBarStyles = StyleSheet.create({
  bar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[4],
    padding: MINI_BAR_LAYOUT.padding,
    paddingRight: theme.space[4],
    borderRadius: appRadius.card,
    overflow: 'hidden',
    backgroundColor: web.surface2,
  },
  main: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: theme.space[12] },
  control: { width: kit.ibtn, height: kit.ibtn, alignItems: 'center', justifyContent: 'center' },
  rail: { position: 'absolute', left: 0, right: 0, bottom: 0, pointerEvents: 'none' },
})

const styles = StyleSheet.create({
  picture: { ...MINI_BAR_LAYOUT.picture, borderRadius: appRadius.media, overflow: 'hidden' },
  words: { flex: 1, gap: MINI_BAR_LAYOUT.gap },
  title: { ...MINI_BAR_LAYOUT.title, color: web.text1 },
  work: { ...MINI_BAR_LAYOUT.work, color: web.text2 },
})
