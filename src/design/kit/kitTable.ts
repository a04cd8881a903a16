import { KAgeMark } from './KAgeMark'
import { KAvatar } from './KAvatar'
import { KBadge } from './KBadge'
import { KButton } from './KButton'
import { KCard } from './KCard'
import { KCheckbox } from './KCheckbox'
import { KChip } from './KChip'
import { KChips } from './KChips'
import { KField } from './KField'
import { KIconButton } from './KIconButton'
import { KInput } from './KInput'
import { KLabel } from './KLabel'
import { KLinkButton } from './KLinkButton'
import { KListRow } from './KListRow'
import { KMenu } from './KMenu'
import { KMetaLine } from './KMetaLine'
import { KPage } from './KPage'
import { KProgress } from './KProgress'
import { KRadio } from './KRadio'
import { KSearchField } from './KSearchField'
import { KSectionHead } from './KSectionHead'
import { KSegmented } from './KSegmented'
import { KSelect } from './KSelect'
import { KStatusMark } from './KStatusMark'
import { KSwitch } from './KSwitch'
import { KTab } from './KTab'
import { KTabs } from './KTabs'
import { KTextButton } from './KTextButton'
import { KTextarea } from './KTextarea'
import { KThumb } from './KThumb'
import type { KitPart } from './kitDefaults'

/** All components of the kit by name. The type check fails if one of `KIT_PARTS` is missing. */
export const KIT_COMPONENTS = {
  KButton,
  KLinkButton,
  KIconButton,
  KChip,
  KChips,
  KBadge,
  KAgeMark,
  KTabs,
  KTab,
  KInput,
  KTextarea,
  KField,
  KCheckbox,
  KRadio,
  KSwitch,
  KSearchField,
  KPage,
  KAvatar,
  KCard,
  KSectionHead,
  KSegmented,
  KLabel,
  KStatusMark,
  KTextButton,
  KMenu,
  KListRow,
  KSelect,
  KThumb,
  KProgress,
  KMetaLine,
} satisfies Record<KitPart, unknown>
