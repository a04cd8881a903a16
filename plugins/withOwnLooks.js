const { AndroidConfig, withAndroidStyles } = require('expo/config-plugins')

const { assignStylesValue, getAppThemeGroup } = AndroidConfig.Styles

const THEME = {
  /** Of the cursor, its handles and marked text: else it is turquoise. */
  colorAccent: '@android:color/white',
  /** Else fields that the phone has filled in turn yellow. */
  'android:autofilledHighlight': '@android:color/transparent',
  'android:textViewStyle': '@style/MeasuredText',
}

/** React Native measures texts without these. Where Android draws with them, the last word of a label may be cut off. */
const TEXT = {
  'android:useBoundsForWidth': 'false',
  'android:lineBreakStyle': 'none',
  'android:lineBreakWordStyle': 'none',
}
const TEXT_STYLE = { name: 'MeasuredText', parent: '@android:style/Widget.Material.TextView' }

/** What Android draws in colours and measures of its own unless the theme says otherwise. */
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
