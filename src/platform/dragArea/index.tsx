import { requireNativeView, requireOptionalNativeModule } from 'expo'
import { StyleSheet, type ViewProps } from 'react-native'

const MODULE = 'VordaDragArea'

/** Null in older builds: an over-the-air update can run in an app without this native view. */
const NativeArea = requireOptionalNativeModule(MODULE) && requireNativeView<ViewProps>(MODULE)

/**
 * Put this into a control that is dragged sideways. Otherwise Android treats drags from the edge of the
 * screen as "back".
 */
export const DragArea = () => NativeArea && <NativeArea style={StyleSheet.absoluteFill} />
