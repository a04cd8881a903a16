import { type ComponentProps, type ReactNode } from 'react'
import { Text, type StyleProp, type TextStyle } from 'react-native'
import { appText } from '../appStyles'
import { web } from '../theme'
import { isTextNode } from './wrapStrings'

const SEPARATOR = ' · '
const line = { ...appText.label, color: web.text3 }

interface KMetaLineProps extends Omit<ComponentProps<typeof Text>, 'style' | 'children'> {
  /** Texts, numbers and elements. Null, false and empty items are left out. */
  items: readonly ReactNode[]
  layout?: StyleProp<TextStyle>
}

/** Facts in one line, such as the year and the genre. */
export function KMetaLine({ items, layout, ...rest }: KMetaLineProps) {
  const facts = items.filter(
    item => item !== undefined && item !== null && typeof item !== 'boolean' && item !== '',
  )
  if (!facts.length) return null
  const isAllText = facts.every(isTextNode)
  return (
    <Text {...rest} style={[line, layout]}>
      {isAllText
        ? facts.join(SEPARATOR)
        : facts.map((fact, index) => (
            <Text key={index}>
              {index > 0 && SEPARATOR}
              {fact}
            </Text>
          ))}
    </Text>
  )
}
