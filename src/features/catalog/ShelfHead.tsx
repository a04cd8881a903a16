import { View } from 'react-native'
import { appSpace } from '@/design/appStyles'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { web } from '@/design/theme'

export interface ShelfHeadProps {
  title: string
  eyebrow?: string
  sub?: string
  /** The page that shows the whole shelf. */
  more?: string
  /** The space at both sides. */
  gutter?: number
}

export const ShelfHead = ({ more, gutter = web.gutter, ...head }: ShelfHeadProps) => (
  <View style={{ paddingHorizontal: gutter, marginBottom: appSpace.headToCards }}>
    <KSectionHead {...head} more={more === undefined ? undefined : { href: more }} />
  </View>
)
