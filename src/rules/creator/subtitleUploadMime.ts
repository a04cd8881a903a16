import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '@/rules/phrase'
import { UploadError } from './UploadError'

export const subtitlePickerMime = 'text/vtt'
/** For the `accept` attribute of a file input, which may also list file extensions. */
export const subtitlePickerAccept = '.vtt,text/vtt'

const NOT_WEBVTT: Phrase = {
  en: 'Choose a WebVTT (.vtt) subtitle file.',
  ko: 'WebVTT(.vtt) 자막 파일을 선택해 주세요.',
  ja: 'WebVTT（.vtt）の字幕ファイルを選んでください。',
  'zh-Hant': '請選擇 WebVTT（.vtt）字幕檔。',
  'zh-Hans': '请选择 WebVTT（.vtt）字幕文件。',
  pt: 'Escolha um arquivo de legendas WebVTT (.vtt).',
  es: 'Elige un archivo de subtítulos WebVTT (.vtt).',
}

/**
 * Returns the MIME type of a WebVTT file, and throws for any other file. Only the file's name decides,
 * because phones report various MIME types for subtitles.
 */
export function subtitleUploadMime(fileName: string, locale: UiLocale = 'en'): string {
  if (!/\.vtt$/i.test(fileName)) throw new UploadError(phrase(NOT_WEBVTT, locale))
  return subtitlePickerMime
}
