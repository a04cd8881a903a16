import { StyleSheet } from 'react-native'
import { imageSources } from '@/client/media'
import { useMediaSource } from '@/client/useMediaSource'
import { PictureView } from '@/platform/picture'
import { appRadius } from '../appStyles'

/** A picture in full resolution, cropped to 16:9. */
export function Picture({ uri }: { uri: string | null }) {
  const source = useMediaSource(uri, null, 'image')
  return source && <PictureView sources={imageSources(source)} style={styles.picture} />
}

const styles = StyleSheet.create({
  picture: { width: '100%', aspectRatio: 16 / 9, borderRadius: appRadius.media },
})
