const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins')

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles

const THEME = {
  /** The colour of the cursor, its handles and selected text, which is turquoise by default. */
  colorAccent: '@android:color/white',
  /** Removes the yellow background of fields that Android has filled in. */
  'android:autofilledHighlight': '@android:color/transparent',
  'android:textViewStyle': '@style/MeasuredText',
}

/**
 * Turns off layout features that React Native ignores when it measures text. With them, the last word of a
 * label may be cut off.
 */
const TEXT = {
  'android:useBoundsForWidth': 'false',
  'android:lineBreakStyle': 'none',
  'android:lineBreakWordStyle': 'none',
}
const TEXT_STYLE = { name: 'MeasuredText', parent: '@android:style/Widget.Material.TextView' }

/** Replaces Android's default colours and text layout. */
module.exports = config =>
  withAndroidStyles(config, result => {
    for (const [style, items] of [
      [getAppThemeGroup(), THEME],
      [TEXT_STYLE, TEXT],
    ]) {
      for (const [name, value] of Object.entries(items)) {
        result.modResults = assignStylesValue(result.modResults, { add: true, parent: style, name, value })
      }
    }
    return result
  })
