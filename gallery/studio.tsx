import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { Session } from '@/design/pieces/Session'
import { goTo } from '@/design/navigation/goTo'
import { openInApp } from './[...page]'
import { GallerySection, Row } from './_layout'

/** Links to the studios of the signed-in creator, as no page of the app links to them. */
export default function Studio() {
  const { viewer } = useVorda()
  const { data } = useRead<'managedChannels'>(viewer ? '/api/beta/channels' : null)
  return (
    <GallerySection name="Studios">
      <Session>
        <Copy>What is published in a studio appears in the app.</Copy>
        <Row>
          {data?.map(({ id, name }) => (
            <KButton key={id} variant="tonal" onPress={() => goTo(`/creator-center/${id}`)}>
              {name}
            </KButton>
          ))}
          <KButton variant="tonal" onPress={() => openInApp('/')}>
            Open the app
          </KButton>
        </Row>
      </Session>
    </GallerySection>
  )
}
