import { random } from '@/platform/random'
import { secureStore } from '@/platform/secureStore'
import {
  COMMENT_AUTO_TRANSLATE_KEY,
  TRANSLATION_READER_KEY,
} from '@/rules/comments/createCommentTranslations'

/** Reads a value from the phone's secure storage. Returns null instead of throwing when that fails. */
function read(key: string): { value: string | null } | null {
  try {
    return { value: secureStore.getItem(key) }
  } catch {
    return null
  }
}

const write = (key: string, value: string) => void secureStore.setItemAsync(key, value).catch(() => {})

let enabled: boolean | null = null
let cachedReaderKey: string | null = null

/** Returns whether comments are translated automatically for guests. The default is true. */
export const deviceEnabled = (): boolean => (enabled ??= read(COMMENT_AUTO_TRANSLATE_KEY)?.value !== 'false')

export function saveDeviceEnabled(on: boolean): void {
  enabled = on
  write(COMMENT_AUTO_TRANSLATE_KEY, String(on))
}

/**
 * Returns the id that identifies a guest who requests translations, or undefined when the phone's secure
 * storage can't be read.
 */
export function readerKey(): string | undefined {
  if (cachedReaderKey) return cachedReaderKey
  const storedKey = read(TRANSLATION_READER_KEY)
  if (!storedKey) return undefined
  cachedReaderKey = storedKey.value ?? random.uuid()
  if (!storedKey.value) write(TRANSLATION_READER_KEY, cachedReaderKey)
  return cachedReaderKey
}
