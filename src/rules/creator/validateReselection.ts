import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'
import { UploadError } from './UploadError'

/** What the device stores about an upload, to continue it after a restart. */
export interface DirectUploadRecord {
  /** Null until the service has started the upload. */
  sessionId: string | null
  idempotencyKey: string
  uri: string
  displayName: string
  size: number
  /** Only compared on this device, never sent. */
  checksum: string
  viewerId: string
  workId: string
}

const OTHER_FILE: Phrase = {
  en: 'Select the original file. Its size and checksum must match the upload.',
  ko: '원본 파일을 고르세요. 크기와 체크섬이 올리던 파일과 같아야 합니다.',
  ja: '元のファイルを選んでください。サイズとチェックサムがアップロード中のファイルと一致する必要があります。',
  'zh-Hant': '請選擇原始檔案。大小和校驗碼必須與上傳中的檔案相同。',
  'zh-Hans': '请选择原始文件。大小和校验码必须与正在上传的文件一致。',
  pt: 'Selecione o arquivo original. O tamanho e o checksum precisam ser iguais aos do envio.',
  es: 'Selecciona el archivo original. Su tamaño y su suma de verificación deben coincidir con los de la carga.',
}

const OTHER_OWNER: Phrase = {
  en: 'This upload belongs to another account or work.',
  ko: '다른 계정이나 작품의 업로드입니다.',
  ja: 'このアップロードは別のアカウントまたは作品のものです。',
  'zh-Hant': '這項上傳屬於其他帳號或作品。',
  'zh-Hans': '这项上传属于其他账号或作品。',
  pt: 'Este envio é de outra conta ou obra.',
  es: 'Esta carga es de otra cuenta u obra.',
}

/**
 * Throws when the viewer continues an upload with a different file, because parts of two files would make a
 * broken video.
 */
export function validateReselection(
  record: Pick<DirectUploadRecord, 'size' | 'checksum'>,
  file: { size: number; checksum: string },
  locale: UiLocale = 'en',
): void {
  if (file.size === record.size && file.checksum === record.checksum) return
  throw new UploadError(phrase(OTHER_FILE, locale))
}

export function validateUploadOwner(
  record: Pick<DirectUploadRecord, 'viewerId' | 'workId'>,
  viewerId: string,
  workId: string,
  locale: UiLocale = 'en',
): void {
  if (record.viewerId === viewerId && record.workId === workId) return
  throw new UploadError(phrase(OTHER_OWNER, locale))
}
