import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { appLine, appSize, appText } from '@/design/appStyles'
import { theme, web } from '@/design/theme'

interface SettingsSectionProps {
  title?: string
  help?: string
  /** True to omit the line below the section. */
  last?: boolean
  /** True when the section is directly below the tabs. The space above it is then omitted. */
  headless?: boolean
  children?: ReactNode
}

export const SettingsSection = ({
  title,
  help,
  last = false,
  headless = false,
  children,
}: SettingsSectionProps) => (
  <View style={[styles.section, !headless && styles.apart, !last && styles.ruled]}>
    {title && (
      <View style={styles.head}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        {help && <Text style={styles.help}>{help}</Text>}
      </View>
    )}
    {children}
  </View>
)

interface SettingsRowProps {
  label: string
  /** True to omit the line above the row. */
  first?: boolean
  children?: ReactNode
}

/** A label with its values below, which wrap if they are too long for one line. */
export const SettingsRow = ({ label, first = false, children }: SettingsRowProps) => (
  <View style={[styles.row, !first && styles.next]}>
    <Text style={styles.label}>{label}</Text>
    <View style={styles.values}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  section: { paddingBottom: theme.space[20] },
  apart: { paddingTop: theme.space[24] },
  ruled: { borderBottomWidth: appLine.width, borderBottomColor: appLine.color },
  head: { gap: theme.space[4], paddingBottom: theme.space[12] },
  title: { ...appText.title, color: web.text1 },
  help: { ...appText.label, color: web.text2 },
  row: { gap: theme.space[8], paddingVertical: theme.space[12] },
  next: { minHeight: appSize.button.l, borderTopWidth: appLine.width, borderTopColor: appLine.color },
  label: { ...appText.label, color: web.text2 },
  values: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[10] },
})
