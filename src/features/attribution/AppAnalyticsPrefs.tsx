import { useVorda } from '@/client/useVorda'
import { SettingSwitch } from '@/design/rows/SettingSwitch'
import { APP_ANALYTICS_LABEL, appAnalyticsHelp } from '@/rules/attribution/appAnalyticsTexts'
import { phrase } from '@/rules/phrase'
import { deviceMmp } from './deviceMmp'
import { useDeviceMmp } from './useDeviceMmp'

/**
 * The switch that lets the app measure visits and purchases on this device. Hidden in builds without
 * measurement.
 */
export function AppAnalyticsPrefs() {
  const { locale } = useVorda()
  const { live, analytics } = useDeviceMmp()
  return (
    live && (
      <SettingSwitch
        testID="app-analytics"
        label={phrase(APP_ANALYTICS_LABEL, locale)}
        checked={analytics}
        onChange={deviceMmp.setAnalytics}
        description={phrase(appAnalyticsHelp.android, locale)}
      />
    )
  )
}
