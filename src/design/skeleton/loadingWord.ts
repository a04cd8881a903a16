import type { TextFunction } from '@/copy/inline'

/** What a screen reader says while something loads. */
export const loadingWord = (t: TextFunction) =>
  t('Loading', '불러오는 중', '読み込み中', {
    'zh-Hant': '載入中',
    'zh-Hans': '加载中',
    pt: 'Carregando',
    es: 'Cargando',
  })
