import { requireNativeView, requireOptionalNativeModule } from 'expo'
import { StyleSheet, type ViewProps } from 'react-native'

const MODULE = 'VordaDragArea'

/** A view of the app's own. Scripts that are updated over the air may meet a build without it. */
const NativeArea = requireOptionalNativeModule(MODULE) && requireNativeView<ViewProps>(MODULE)

/** Lies in a control that is dragged sideways: at the edge of the screen the phone would take that for "back". */
export const DragArea = () => NativeArea && <NativeArea style={StyleSheet.absoluteFill} />
