import type { TextFunction } from '@/copy/inline'
import { dialogs } from '@/platform/dialogs'

const english: TextFunction = en => en

const title = (t: TextFunction) =>
  t('Discard unsaved changes?', '저장하지 않은 변경을 버릴까요?', '保存していない変更を破棄しますか？', {
    'zh-Hant': '要捨棄未儲存的變更嗎？',
    'zh-Hans': '要放弃未保存的更改吗？',
    pt: 'Descartar as alterações não salvas?',
    es: '¿Descartar los cambios sin guardar?',
  })

const keep = (t: TextFunction) =>
  t('Keep editing', '계속 편집', '編集を続ける', {
    'zh-Hant': '繼續編輯',
    'zh-Hans': '继续编辑',
    pt: 'Continuar editando',
    es: 'Seguir editando',
  })

async function mayDiscard(t: TextFunction, message: string, discard: string): Promise<boolean> {
  const answer = await dialogs.ask(title(t), message, [
    { label: keep(t), role: 'cancel' },
    { label: discard, role: 'destructive' },
  ])
  return answer === 1
}

/** Asks before a page with unsaved input is left. */
export const mayLeave = (t: TextFunction): Promise<boolean> =>
  mayDiscard(
    t,
    t(
      'Your saved version will remain available.',
      '저장한 버전은 그대로 남습니다.',
      '保存済みのバージョンはそのまま残ります。',
      {
        'zh-Hant': '已儲存的版本會保留。',
        'zh-Hans': '已保存的版本会保留。',
        pt: 'A versão salva continuará disponível.',
        es: 'La versión guardada seguirá disponible.',
      },
    ),
    t('Discard changes', '변경 버리기', '変更を破棄', {
      'zh-Hant': '捨棄變更',
      'zh-Hans': '放弃更改',
      pt: 'Descartar alterações',
      es: 'Descartar cambios',
    }),
  )

/** Asks before unsaved input is replaced, and runs the action at once where there is none. */
export async function confirmDiscard(
  unsaved: boolean,
  action: () => unknown,
  t: TextFunction = english,
): Promise<void> {
  const agreed =
    !unsaved ||
    (await mayDiscard(
      t,
      t(
        'This replaces your current input.',
        '지금 입력한 내용이 저장된 초안으로 바뀝니다.',
        '現在の入力内容は置き換えられます。',
        {
          'zh-Hant': '這會取代你目前輸入的內容。',
          'zh-Hans': '这会替换你当前输入的内容。',
          pt: 'Isso substitui o que você digitou.',
          es: 'Esto reemplaza lo que has escrito.',
        },
      ),
      t('Discard', '버리기', '破棄', {
        'zh-Hant': '捨棄',
        'zh-Hans': '放弃',
        pt: 'Descartar',
        es: 'Descartar',
      }),
    ))
  if (agreed) await action()
}
