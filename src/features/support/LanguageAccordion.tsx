import { useState } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import Svg, { Circle, Ellipse } from 'react-native-svg'
import { useVorda } from '@/client/useVorda'
import { errorMessage } from '@/copy/errorMessage'
import { UI_LOCALE_LABELS, UI_LOCALES, type UiLocale } from '@/copy/locales'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KButton } from '@/design/kit/KButton'
import { Copy } from '@/design/pieces/Copy'
import { useAction } from '@/design/pieces/useAction'
import { OptionList } from '@/design/rows/OptionList'
import { theme, web } from '@/design/theme'
import { useToast } from '@/design/toast/useToast'
import { phrase } from '@/rules/phrase'

const LANGUAGE = {
  en: 'Language',
  ko: '언어',
  ja: '言語',
  'zh-Hant': '語言',
  'zh-Hans': '语言',
  pt: 'Idioma',
  es: 'Idioma',
}

export { UI_LOCALE_LABELS as LANGUAGE_NAMES } from '@/copy/locales'

export function LanguageAccordion({ testID = 'language-toggle', inline = false }) {
  const { locale, setLocale } = useVorda()
  const { busy, error, run } = useAction()
  const [open, setOpen] = useState(false)
  const label = phrase(LANGUAGE, locale)
  const name = UI_LOCALE_LABELS[locale]
  const toast = useToast()

  async function change(next: UiLocale) {
    await setLocale(next).catch((failure: unknown) => {
      // The error below the long list may be out of sight, so a toast shows it as well.
      toast(errorMessage(failure, locale))
      throw failure
    })
    setOpen(false)
  }

  return (
    <View style={styles.picker}>
      <View style={styles.row}>
        <Text style={styles.label}>{label}</Text>
        <KButton
          testID={testID}
          variant="glass"
          size={inline ? 's' : 'm'}
          accessibilityLabel={`${label}: ${name}`}
          aria-expanded={open}
          onPress={() => setOpen(!open)}
        >
          <Globe />
          {name}
          <View style={open ? styles.up : styles.down}>
            <Icon name="chevron" size={14} color={web.text2} />
          </View>
        </KButton>
      </View>
      {open && (
        <OptionList
          testID={testID}
          label={label}
          value={locale}
          options={UI_LOCALES.map(value => ({ value, label: UI_LOCALE_LABELS[value], disabled: busy }))}
          onPick={next => void run(() => change(next))}
        />
      )}
      {error && <Copy spoken>{error}</Copy>}
    </View>
  )
}

const Globe = () => (
  <Svg width={16} height={16} viewBox="0 0 24 24" fill="none" stroke={web.text2} strokeWidth={2}>
    <Circle cx={12} cy={12} r={9} />
    <Ellipse cx={12} cy={12} rx={4} ry={9} />
  </Svg>
)

const styles = StyleSheet.create({
  picker: { gap: theme.space[8] },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 48 },
  label: { ...appText.body, color: web.text1 },
  up: { transform: [{ rotate: '-90deg' }] },
  down: { transform: [{ rotate: '90deg' }] },
})
