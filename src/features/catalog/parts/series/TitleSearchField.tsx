import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appColumn } from '@/design/appStyles'
import { KButton } from '@/design/kit/KButton'
import { KInput } from '@/design/kit/KInput'
import { theme, web } from '@/design/theme'

interface TitleSearchFieldProps {
  /** The text that the field contains at first. */
  query: string
  onSearch: (text: string) => void
}

export function TitleSearchField({ query, onSearch }: TitleSearchFieldProps) {
  const { locale } = useVorda()
  const [text, setText] = useState(query)
  const search = () => onSearch(text.trim())
  return (
    <View style={styles.row}>
      <KInput
        value={text}
        onChangeText={setText}
        accessibilityLabel={message(locale, 'discovery.searchTitles')}
        maxLength={200}
        returnKeyType="search"
        onSubmitEditing={search}
        layout={styles.field}
      />
      <KButton onPress={search}>{message(locale, 'discovery.search')}</KButton>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[8],
    maxWidth: appColumn.maxWidth,
    paddingHorizontal: web.gutter,
  },
  /** Without `minWidth`, browsers keep the field at least twenty letters wide. */
  field: { flex: 1, minWidth: 0 },
})
