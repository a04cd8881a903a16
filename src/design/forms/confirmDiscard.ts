import type { UiLocale } from '@/copy/locales'
import { dialogs } from '@/platform/dialogs'
import { phrase, type Phrase } from '@/rules/phrase'

const WORDS = {
  title: {
    en: 'Discard unsaved changes?',
    ko: '저장하지 않은 변경을 버릴까요?',
    ja: '保存していない変更を破棄しますか？',
    'zh-Hant': '要捨棄未儲存的變更嗎？',
    'zh-Hans': '要放弃未保存的更改吗？',
    pt: 'Descartar as alterações não salvas?',
    es: '¿Descartar los cambios sin guardar?',
  },
  keep: {
    en: 'Keep editing',
    ko: '계속 편집',
    ja: '編集を続ける',
    'zh-Hant': '繼續編輯',
    'zh-Hans': '继续编辑',
    pt: 'Continuar editando',
    es: 'Seguir editando',
  },
  savedStays: {
    en: 'Your saved version will remain available.',
    ko: '저장한 버전은 그대로 남습니다.',
    ja: '保存済みのバージョンはそのまま残ります。',
    'zh-Hant': '已儲存的版本會保留。',
    'zh-Hans': '已保存的版本会保留。',
    pt: 'A versão salva continuará disponível.',
    es: 'La versión guardada seguirá disponible.',
  },
  isLost: {
    en: 'What you wrote will be lost.',
    ko: '작성한 내용이 사라집니다.',
    ja: '入力した内容は失われます。',
    'zh-Hant': '你輸入的內容會遺失。',
    'zh-Hans': '你输入的内容会丢失。',
    pt: 'O que você escreveu será perdido.',
    es: 'Se perderá lo que escribiste.',
  },
  isOnItsWay: {
    en: 'It is already being sent and may still go through.',
    ko: '이미 보내는 중이라 그대로 처리될 수 있습니다.',
    ja: 'すでに送信中のため、このまま完了することがあります。',
    'zh-Hant': '內容已在傳送中，仍可能會完成。',
    'zh-Hans': '内容已在发送中，仍可能会完成。',
    pt: 'O envio já começou e ainda pode ser concluído.',
    es: 'Ya se está enviando y aún puede completarse.',
  },
  discardChanges: {
    en: 'Discard changes',
    ko: '변경 버리기',
    ja: '変更を破棄',
    'zh-Hant': '捨棄變更',
    'zh-Hans': '放弃更改',
    pt: 'Descartar alterações',
    es: 'Descartar cambios',
  },
  replaces: {
    en: 'This replaces your current input.',
    ko: '지금 입력한 내용이 저장된 초안으로 바뀝니다.',
    ja: '現在の入力内容は置き換えられます。',
    'zh-Hant': '這會取代你目前輸入的內容。',
    'zh-Hans': '这会替换你当前输入的内容。',
    pt: 'Isso substitui o que você digitou.',
    es: 'Esto reemplaza lo que has escrito.',
  },
  discard: {
    en: 'Discard',
    ko: '버리기',
    ja: '破棄',
    'zh-Hant': '捨棄',
    'zh-Hans': '放弃',
    pt: 'Descartar',
    es: 'Descartar',
  },
} satisfies Record<string, Phrase>

async function askToDiscard(locale: UiLocale, message: Phrase, discard: Phrase): Promise<boolean> {
  const answer = await dialogs.ask(phrase(WORDS.title, locale), phrase(message, locale), [
    { label: phrase(WORDS.keep, locale), role: 'cancel' },
    { label: phrase(discard, locale), role: 'destructive' },
  ])
  return answer === 1
}

/** What happens to unsaved input when its page is left, worst case first. */
export const UNSAVED_OUTCOMES = ['isLost', 'isOnItsWay', 'savedStays'] as const
export type UnsavedOutcome = (typeof UNSAVED_OUTCOMES)[number]

/** Asks before a page with unsaved input is left. */
export const confirmLeave = (locale: UiLocale, outcome: UnsavedOutcome): Promise<boolean> =>
  askToDiscard(locale, WORDS[outcome], WORDS.discardChanges)

/** Runs `action`, which replaces the viewer's input. Asks first if the input is unsaved. */
export async function confirmDiscard(
  unsaved: boolean,
  action: () => unknown,
  locale: UiLocale,
): Promise<void> {
  if (!unsaved || (await askToDiscard(locale, WORDS.replaces, WORDS.discard))) await action()
}
