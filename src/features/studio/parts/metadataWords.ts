import { WORK_KIND_WORDS } from '@/rules/catalog/workKindWords'
import type { Phrase } from '@/rules/phrase'

export const METADATA_WORDS = {
  ...WORK_KIND_WORDS,
  addressEdited: {
    en: 'Your work’s public address. Edited by hand. Availability is confirmed when you save.',
    ko: '작품의 공개 주소예요. 직접 고쳤어요. 쓸 수 있는 주소인지는 저장할 때 확인해요.',
    ja: '作品の公開アドレスです。手動で編集済みです。使用できるかは保存時に確認します。',
    'zh-Hant': '你作品的公開網址。已手動編輯。儲存時會確認是否可用。',
    'zh-Hans': '你作品的公开网址。已手动编辑。保存时会确认是否可用。',
    pt: 'O endereço público da sua obra. Editado à mão. A disponibilidade é confirmada ao salvar.',
    es: 'La dirección pública de tu obra. Editada a mano. La disponibilidad se confirma al guardar.',
  },
  addressFollows: {
    en: 'Your work’s public address. It follows the title until you change it. Availability is confirmed when you save.',
    ko: '작품의 공개 주소예요. 직접 고치기 전까지 제목을 따라가요. 쓸 수 있는 주소인지는 저장할 때 확인해요.',
    ja: '作品の公開アドレスです。変更するまでタイトルに合わせて変わります。使用できるかは保存時に確認します。',
    'zh-Hant': '你作品的公開網址。在你更改之前會跟隨標題。儲存時會確認是否可用。',
    'zh-Hans': '你作品的公开网址。在你更改之前会跟随标题。保存时会确认是否可用。',
    pt: 'O endereço público da sua obra. Ele acompanha o título até você mudá-lo. A disponibilidade é confirmada ao salvar.',
    es: 'La dirección pública de tu obra. Sigue al título hasta que la cambies. La disponibilidad se confirma al guardar.',
  },
} satisfies Record<string, Phrase>
