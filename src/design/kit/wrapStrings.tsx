import { Children, isValidElement, type PropsWithChildren, type ReactNode } from 'react'
import { Text, type StyleProp, type TextStyle } from 'react-native'

/** Words need a text around them. */
export const isTextNode = (child: ReactNode) => typeof child === 'string' || typeof child === 'number'

/** A number or a dot stays with the word before it when the line breaks: "Resume" and "Episode 1". */
const held = (child: ReactNode) =>
  typeof child === 'string' ? child.replaceAll(/ (?=[\d·])/g, '\u00a0') : child

/** Texts and numbers become lines in the control's style; icons and pictures stay as they are. */
export const wrapStrings = (children: ReactNode, style: StyleProp<TextStyle>, lines = 1) =>
  Children.map(children, child =>
    isTextNode(child) ? (
      <Text numberOfLines={lines} textBreakStrategy="balanced" style={style}>
        {lines > 1 ? held(child) : child}
      </Text>
    ) : (
      child
    ),
  )

/** One line after another, with the signs among the words. */
export const inlineText = (children: ReactNode, style: StyleProp<TextStyle>, lines: number) => (
  <Text numberOfLines={lines} textBreakStrategy="balanced" style={style}>
    {Children.toArray(children).flatMap((child, place) =>
      place > 0 ? ['\u00a0', held(child)] : held(child),
    )}
  </Text>
)

/** All words among the children, in their order, for those who hear them. */
export const textContent = (children: ReactNode): string =>
  Children.toArray(children)
    .map(child =>
      isValidElement<PropsWithChildren>(child) ? textContent(child.props.children) : String(child),
    )
    .filter(Boolean)
    .join(' ')
