import { useState, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { appLine, appRadius, appText } from '@/design/appStyles'
import { ariaState, hitSlopFor } from '@/design/kit/control'
import { theme, web } from '@/design/theme'
import { controlId } from '@/rules/controlId'
import type { Phrase } from '@/rules/phrase'
import { StudioText } from './StudioText'
import { useStudioText } from './useStudioText'

const BUTTON_SIZE = 24

interface InfoHintProps {
  about: string
  children?: ReactNode
  testID?: string
}

/** A button with the letter "i" that shows and hides an explanation. */
export function InfoHint({ about, children, testID }: InfoHintProps) {
  const say = useStudioText(WORDS)
  const [open, setOpen] = useState(false)
  return (
    <View style={styles.hint}>
      <Pressable
        testID={testID ?? `info-${controlId(about)}`}
        accessibilityRole="button"
        accessibilityLabel={say('about', { about })}
        {...ariaState({ expanded: open })}
        hitSlop={hitSlopFor(BUTTON_SIZE)}
        onPress={() => setOpen(!open)}
        style={styles.mark}
      >
        <Text style={styles.letter}>i</Text>
      </Pressable>
      {open && <StudioText muted>{children}</StudioText>}
    </View>
  )
}

const WORDS = {
  about: {
    en: 'About {about}',
    ko: '{about} 설명',
    ja: '{about}について',
    'zh-Hant': '關於{about}',
    'zh-Hans': '关于{about}',
    pt: 'Sobre {about}',
    es: 'Acerca de {about}',
  },
} satisfies Record<string, Phrase>

const styles = StyleSheet.create({
  hint: { gap: theme.space[8] },
  mark: {
    width: BUTTON_SIZE,
    height: BUTTON_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    borderWidth: appLine.width,
    borderColor: web.text3,
  },
  letter: { ...appText.captionBold, color: web.text2 },
})
