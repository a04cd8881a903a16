import { publicShareUrl } from '@/client/config'
import { currentLocale } from '@/client/locale'
import { errorMessage } from '@/copy/errorMessage'
import { message } from '@/copy/message'
import { rememberPage } from '@/design/navigation/rememberPage'
import { dialogs } from '@/platform/dialogs'
import { share } from '@/platform/share'
import { phrase } from '@/rules/phrase'

const SHARE_FAILED = {
  en: 'Unable to share',
  ko: '공유할 수 없습니다',
  ja: '共有できません',
  'zh-Hant': '無法分享',
  'zh-Hans': '无法分享',
  pt: 'Não foi possível compartilhar',
  es: 'No se pudo compartir',
}

/** Shows a failure in a dialog, because share buttons have no room for it. */
export const showFailureDialog = (title: string, failure: unknown) =>
  dialogs.ask(title, errorMessage(failure, currentLocale()), [
    { label: message(currentLocale(), 'common.close') },
  ])

/**
 * Opens the phone's share menu with a page of the website. If that fails, shows a dialog instead of
 * rejecting.
 */
export async function sharePublicPath(path: string): Promise<void> {
  const runIfStillHere = rememberPage()
  try {
    await share.text(publicShareUrl(path))
  } catch (failure) {
    runIfStillHere(() => void showFailureDialog(phrase(SHARE_FAILED, currentLocale()), failure))
  }
}
