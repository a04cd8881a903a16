import { Children, isValidElement, type PropsWithChildren, type ReactNode } from 'react'
import { Text, type StyleProp, type TextStyle } from 'react-native'

/** True for children that React Native can only draw inside a `Text`. */
export const isTextNode = (child: ReactNode) => typeof child === 'string' || typeof child === 'number'

/** Keeps numbers and dots on the same line as the word before them. */
const withoutBreaks = (child: ReactNode) =>
  typeof child === 'string' ? child.replaceAll(/ (?=[\d·])/g, '\u00a0') : child

/** Wraps strings and numbers in a `Text` of the given style. Icons and pictures stay as they are. */
export const wrapStrings = (children: ReactNode, style: StyleProp<TextStyle>, lines = 1) =>
  Children.map(children, child =>
    isTextNode(child) ? (
      <Text numberOfLines={lines} textBreakStrategy="balanced" style={style}>
        {lines > 1 ? withoutBreaks(child) : child}
      </Text>
    ) : (
      child
    ),
  )

/** Renders all children inside one `Text`, so that icons flow with the words. */
export const inlineText = (children: ReactNode, style: StyleProp<TextStyle>, lines: number) => (
  <Text numberOfLines={lines} textBreakStrategy="balanced" style={style}>
    {Children.toArray(children).flatMap((child, index) =>
      index > 0 ? ['\u00a0', withoutBreaks(child)] : withoutBreaks(child),
    )}
  </Text>
)

/** Returns all text inside the children as one string, for screen readers. */
export const textContent = (children: ReactNode): string =>
  Children.toArray(children)
    .map(child =>
      isValidElement<PropsWithChildren>(child) ? textContent(child.props.children) : String(child),
    )
    .filter(Boolean)
    .join(' ')
