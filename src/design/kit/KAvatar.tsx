import { StyleSheet, Text, View } from 'react-native'
import { imageSources } from '@/client/media'
import { useMediaSource } from '@/client/useMediaSource'
import { PictureView } from '@/platform/picture'
import { avatarTone, channelColor } from '@/rules/design/nameColors'
import { useImageFailure } from '../artwork/useImageFailure'
import { web, fontWeightOf } from '../theme'
import { vordaTheme } from '../vordaTheme'
import type { LayoutProps } from './control'
import { KIT_DEFAULTS } from './kitDefaults'

const { avatar } = vordaTheme.component
const { root, label } = avatar.base.enabled

export type AvatarSize = 24 | 28 | 32 | 36 | 40 | 48 | 64 | 80 | 120
type AvatarTone = 'channel' | 'tint' | 'neutral'

/** Adds an opacity of 13 % to a six-digit hex colour. */
const faint = (color: string) => `${color}22`

function colorsOf(name: string, tone: AvatarTone) {
  if (tone === 'channel') return { background: channelColor(name), ink: web.text1 }
  const ink = tone === 'tint' ? avatarTone(name) : web.text2
  return { background: faint(ink), ink }
}

interface InitialProps {
  name: string
  size: AvatarSize
  tone: AvatarTone
}

function Initial({ name, size, tone }: InitialProps) {
  const { background, ink } = colorsOf(name, tone)
  const { fontSize } = avatar[`size=${size}`].enabled.label
  const [letter = '·'] = name.trim()
  return (
    <View style={[styles.fill, styles.centred, { backgroundColor: background }]}>
      <Text
        // With larger text, the letter would not fit into a small circle.
        maxFontSizeMultiplier={1.3}
        style={[styles.initial, { color: ink, fontSize, lineHeight: 1.2 * fontSize }]}
      >
        {letter.toUpperCase()}
      </Text>
    </View>
  )
}

interface PictureProps extends InitialProps {
  address: string
}

/** Shows the initial until the picture's source is ready, and when the picture fails to load. */
function Picture({ address, ...initialProps }: PictureProps) {
  const source = useMediaSource(address, null, 'image')
  const [failed, fail] = useImageFailure(address)
  return source && !failed ? (
    <PictureView sources={imageSources(source)} style={styles.fill} onError={fail} />
  ) : (
    <Initial {...initialProps} />
  )
}

export interface KAvatarProps extends LayoutProps {
  name: string
  imageUrl?: string | null
  size?: AvatarSize
  tone?: AvatarTone
}

/** The picture or initial of a person or channel. Hidden from screen readers, so show the name beside it. */
export function KAvatar({
  name,
  imageUrl,
  size = KIT_DEFAULTS.KAvatar.size,
  tone = KIT_DEFAULTS.KAvatar.tone,
  layout,
}: KAvatarProps) {
  const initialProps = { name, size, tone }
  return (
    <View aria-hidden style={[styles.circle, { width: size, height: size }, layout]}>
      {imageUrl ? <Picture {...initialProps} address={imageUrl} /> : <Initial {...initialProps} />}
    </View>
  )
}

const styles = StyleSheet.create({
  circle: { borderRadius: root.cornerRadius, overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  centred: { alignItems: 'center', justifyContent: 'center' },
  initial: { fontWeight: fontWeightOf(label.fontWeight), includeFontPadding: false },
})
