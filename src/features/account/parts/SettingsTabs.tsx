import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KTab } from '@/design/kit/KTab'
import { KTabs } from '@/design/kit/KTabs'

export type SettingsTabName = 'account' | 'notices'

const LABELS = { account: 'notice.tabAccount', notices: 'notice.tabNotices' } as const
const TABS = ['account', 'notices'] as const

interface SettingsTabsProps {
  tab: SettingsTabName
  onChange: (tab: SettingsTabName) => void
}

export function SettingsTabs({ tab, onChange }: SettingsTabsProps) {
  const { locale } = useVorda()
  return (
    <KTabs accessibilityLabel={message(locale, 'notice.settingsTabs')}>
      {TABS.map(name => (
        <KTab
          key={name}
          testID={`settings-tab-${name}`}
          selected={name === tab}
          onPress={() => onChange(name)}
        >
          {message(locale, LABELS[name])}
        </KTab>
      ))}
    </KTabs>
  )
}
