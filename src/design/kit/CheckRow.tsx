import type { ReactNode } from 'react'
import {
  Pressable,
  StyleSheet,
  Text,
  useWindowDimensions,
  View,
  type StyleProp,
  type TextStyle,
} from 'react-native'
import { appRadius, appSize, appType } from '../appStyles'
import { Icon } from '../icons/Icon'
import { theme, web } from '../theme'
import { vordaTheme } from '../vordaTheme'
import { ariaState, trueOrUndefined, disabledStyle, type DisabledProps, type ControlProps } from './control'

export interface CheckRowProps extends ControlProps, DisabledProps {
  checked: boolean
  label: ReactNode
  description?: ReactNode
}

interface Kind {
  kind: 'checkbox' | 'radio'
}

const renderText = (content: ReactNode, style: StyleProp<TextStyle>) =>
  typeof content === 'string' || typeof content === 'number' ? <Text style={style}>{content}</Text> : content

/** Draws a checkbox or radio button with its label, for `KCheckbox` and `KRadio`. */
export function CheckRow({
  kind,
  checked,
  label,
  description,
  disabled,
  accessibilityState = { checked, disabled },
  layout,
  ...rest
}: CheckRowProps & Kind) {
  const { fontScale } = useWindowDimensions()
  // Centres the checkbox on the first line of the label, at any text size.
  const marginTop = Math.max(0, (appType.body.lineHeight * fontScale - BOX_SIZE) / 2)
  const hasTick = checked && kind === 'checkbox'
  return (
    <Pressable
      accessibilityRole={kind}
      {...ariaState(accessibilityState)}
      {...rest}
      disabled={trueOrUndefined(disabled)}
      style={[styles.row, disabled && disabledStyle, layout]}
    >
      <View style={styles.line}>
        <View
          style={[
            styles.box,
            styles[kind],
            checked && styles.checked,
            hasTick && styles.ticked,
            { marginTop },
          ]}
        >
          {hasTick && <Icon name="check" size={14} color={web.canvas} />}
          {checked && kind === 'radio' && <View style={styles.dot} />}
        </View>
        <View style={styles.words}>
          {renderText(label, styles.label)}
          {renderText(description, styles.description)}
        </View>
      </View>
    </Pressable>
  )
}

const { fontSize, lineHeight } = vordaTheme

const BOX_SIZE = 20

const styles = StyleSheet.create({
  /** The padding separates rows whose text takes several lines. For a single line, `minHeight` is enough. */
  row: { minHeight: appSize.target, justifyContent: 'center', paddingVertical: theme.space[6] },
  line: { flexDirection: 'row', alignItems: 'flex-start', gap: theme.space[12] },
  box: {
    width: BOX_SIZE,
    height: BOX_SIZE,
    borderWidth: theme.borderWidth[2],
    borderColor: web.text3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  checkbox: { borderRadius: appRadius.badge },
  radio: { borderRadius: appRadius.pill },
  checked: { borderColor: web.text1 },
  ticked: { backgroundColor: web.text1 },
  dot: { width: 10, height: 10, borderRadius: appRadius.pill, backgroundColor: web.text1 },
  words: { flexShrink: 1, gap: theme.space[2] },
  label: { ...appType.body, color: web.text1 },
  description: { color: web.text2, fontSize: fontSize.t4, lineHeight: lineHeight.t4, fontWeight: '400' },
})
