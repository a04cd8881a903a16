import { StyleSheet, View, type ViewProps } from 'react-native'
import { appLine, appRadius, appSpace } from '../appStyles'
import { web } from '../theme'

/** A card for several `SummaryRow`s, such as the details of a purchase. */
export const SummaryCard = (props: Pick<ViewProps, 'children' | 'testID'>) => (
  <View {...props} style={styles.card} />
)

const styles = StyleSheet.create({
  card: {
    gap: appSpace.block,
    padding: appSpace.inset,
    borderRadius: appRadius.card,
    borderWidth: appLine.width,
    borderColor: appLine.color,
    backgroundColor: web.surface1,
  },
})
