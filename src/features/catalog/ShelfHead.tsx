import { View } from 'react-native'
import { appSpace } from '@/design/appStyles'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { web } from '@/design/theme'

export interface ShelfHeadProps {
  title: string
  eyebrow?: string
  sub?: string
  /** Path of the page that shows the whole shelf. */
  more?: string
  /** Space at both sides, in points. */
  gutter?: number
}

export const ShelfHead = ({ more, gutter = web.gutter, ...head }: ShelfHeadProps) => (
  <View style={{ paddingHorizontal: gutter, marginBottom: appSpace.headToCards }}>
    <KSectionHead {...head} more={more === undefined ? undefined : { href: more }} />
  </View>
)
