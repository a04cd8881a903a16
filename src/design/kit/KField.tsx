import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appText } from '../appStyles'
import { Icon } from '../icons/Icon'
import { LiveRegion } from '../pieces/LiveText'
import { kit, theme, web } from '../theme'
import type { LayoutProps } from './control'

export interface KFieldProps extends LayoutProps {
  label: string
  labelHidden?: boolean
  help?: string
  error?: string
  children?: ReactNode
}

/**
 * Shows a label, help and an error around a control. Screen readers don't connect the label with the control,
 * so the control needs its own accessibility label, even if `labelHidden` is false.
 */
export function KField({ label, labelHidden = false, help, error, layout, children }: KFieldProps) {
  return (
    <View style={layout}>
      <View style={styles.rows}>
        {!labelHidden && <Text style={styles.label}>{label}</Text>}
        {children}
        {!!help && <Text style={styles.help}>{help}</Text>}
      </View>
      {!!error && (
        <LiveRegion words={error} style={styles.error}>
          <View style={styles.errorMark}>
            <Icon name="info" size={16} color={web.brandText} />
          </View>
          <Text style={styles.errorText}>{error}</Text>
        </LiveRegion>
      )}
    </View>
  )
}

/** Aligns the label and the texts below the field with the text inside the field. */
const inset = { marginHorizontal: kit.input.paddingX }

const styles = StyleSheet.create({
  rows: { gap: theme.space[8] },
  label: { ...inset, color: web.text2, fontSize: theme.fontSize[14], lineHeight: 21, fontWeight: '500' },
  help: { ...inset, ...appText.label, color: web.text3 },
  error: {
    ...inset,
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: theme.space[6],
    marginTop: theme.space[8],
  },
  /** As high as a line of text, so that the icon is centred on the first line. */
  errorMark: { height: appText.label.lineHeight, justifyContent: 'center' },
  errorText: { ...appText.label, flex: 1, color: web.text1 },
})
