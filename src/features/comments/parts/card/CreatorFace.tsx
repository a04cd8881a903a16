import { StyleSheet, Text, View } from 'react-native'
import { imageSources } from '@/client/media'
import { useMediaSource } from '@/client/useMediaSource'
import { appRadius, appText } from '@/design/appStyles'
import { useImageFailure } from '@/design/artwork/useImageFailure'
import { web } from '@/design/theme'
import { PictureView } from '@/platform/picture'
import type { CommentChannel } from '../../CommentChannel'

const SIZE = 18

/** The small picture of the channel that gave a heart. */
export function CreatorFace({ creator }: { creator: CommentChannel | undefined }) {
  const address = creator?.imageUrl ?? null
  const source = useMediaSource(address, null, 'image')
  const [failed, fail] = useImageFailure(address)
  return (
    <View aria-hidden style={styles.face}>
      {source && !failed ? (
        <PictureView sources={imageSources(source)} style={styles.picture} onError={fail} />
      ) : (
        <Text style={styles.letter}>{creator ? Array.from(creator.name)[0] : 'C'}</Text>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  face: {
    width: SIZE,
    height: SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: appRadius.pill,
    backgroundColor: web.surface3,
  },
  picture: { width: SIZE, height: SIZE },
  letter: { ...appText.captionBold, color: web.text1 },
})
