import type { Phrase } from '@/rules/phrase'

/** Texts that the submission form and the studio share. */
export const DRAFT_WORDS = {
  saveDraft: {
    en: 'Save draft',
    ko: '초안 저장',
    ja: '下書きを保存',
    'zh-Hant': '儲存草稿',
    'zh-Hans': '保存草稿',
    pt: 'Salvar rascunho',
    es: 'Guardar borrador',
  },
  submitForReview: {
    en: 'Submit for review',
    ko: '검토 요청',
    ja: '審査に提出',
    'zh-Hant': '送審',
    'zh-Hans': '送审',
    pt: 'Enviar para análise',
    es: 'Enviar a revisión',
  },
  unsaved: {
    en: 'Unsaved changes',
    ko: '저장되지 않은 변경',
    ja: '保存していない変更があります',
    'zh-Hant': '有未儲存的變更',
    'zh-Hans': '有未保存的更改',
    pt: 'Alterações não salvas',
    es: 'Cambios sin guardar',
  },
  addEpisode: {
    en: 'Add episode',
    ko: '에피소드 추가',
    ja: 'エピソードを追加',
    'zh-Hant': '新增一集',
    'zh-Hans': '添加一集',
    pt: 'Adicionar episódio',
    es: 'Agregar episodio',
  },
  episodeTitle: {
    en: 'Episode title',
    ko: '에피소드 제목',
    ja: 'エピソードのタイトル',
    'zh-Hant': '本集標題',
    'zh-Hans': '本集标题',
    pt: 'Título do episódio',
    es: 'Título del episodio',
  },
  removeEpisode: {
    en: 'Remove episode',
    ko: '에피소드 삭제',
    ja: 'エピソードを削除',
    'zh-Hant': '移除這一集',
    'zh-Hans': '移除这一集',
    pt: 'Remover episódio',
    es: 'Quitar episodio',
  },
} satisfies Record<string, Phrase>
