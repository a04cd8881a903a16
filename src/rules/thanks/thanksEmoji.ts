type EmojiGroup = Readonly<{
  key: 'smileys' | 'gestures' | 'hearts' | 'stories'
  /** Each emoji with its search words, the English ones first. */
  items: readonly (readonly [emoji: string, keywords: string])[]
}>

export const THANKS_EMOJI_GROUPS: readonly EmojiGroup[] = [
  {
    key: 'smileys',
    items: [
      ['😀', 'grinning smile happy 웃음 행복 笑顔 嬉しい 開心 开心 sorriso feliz sonrisa'],
      ['🥹', 'tears touched moved 눈물 감동 涙 感動 眼淚 眼泪 感动 lágrimas emocionado'],
      ['😍', 'heart eyes love 하트 사랑 ハート 大好き 愛心 爱心 喜歡 喜欢 apaixonado amor enamorado'],
      ['😭', 'crying sob sad 울음 슬픔 泣く 悲しい 大哭 難過 难过 chorar triste llorar'],
      ['😂', 'laugh funny joy 폭소 웃김 爆笑 面白い 笑哭 好笑 rir engraçado reír gracioso'],
      ['🥰', 'smiling hearts love 사랑 행복 笑顔 愛 微笑 愛心 爱心 carinho amor cariño'],
      ['😮', 'surprised wow shocked 놀람 깜짝 驚き びっくり 驚訝 惊讶 surpresa sorpresa'],
      ['🤔', 'thinking hmm wonder 생각 고민 考える 悩む 思考 pensar dúvida duda'],
    ],
  },
  {
    key: 'gestures',
    items: [
      ['👏', 'clapping applause bravo 박수 拍手 鼓掌 aplauso palmas'],
      ['🙌', 'raised hands hooray 만세 万歳 バンザイ 歡呼 欢呼 comemorar celebrar'],
      ['👍', 'thumbs up good like 좋아요 최고 いいね 讚 赞 curtir legal bien'],
      ['🫶', 'heart hands love 손하트 사랑 ハート 愛 比心 愛心 爱心 coração amor corazón'],
      ['🙏', 'thank you praying 감사 부탁 ありがとう お願い 謝謝 谢谢 拜託 拜托 obrigado gracias'],
      ['💪', 'strong muscle power 힘 파이팅 力 がんばれ 加油 força fuerza'],
    ],
  },
  {
    key: 'hearts',
    items: [
      ['❤️', 'red heart love 빨간 하트 사랑 赤い ハート 紅心 红心 愛 爱 coração vermelho amor corazón rojo'],
      ['💜', 'purple heart love 보라 하트 사랑 紫 ハート 紫心 愛 爱 coração roxo amor corazón morado'],
      ['💙', 'blue heart love 파란 하트 사랑 青い ハート 藍心 蓝心 愛 爱 coração azul amor corazón'],
      [
        '💖',
        'sparkling heart love 반짝 하트 사랑 キラキラ ハート 閃亮 闪亮 愛心 爱心 coração brilhante amor corazón brillante',
      ],
      ['💕', 'two hearts love 두 하트 사랑 ハート 愛 雙心 双心 爱 corações amor corazones'],
      ['💔', 'broken heart sad 이별 상처 失恋 ハート 心碎 coração partido corazón roto'],
    ],
  },
  {
    key: 'stories',
    items: [
      ['🎬', 'movie film story clapper 영화 촬영 映画 撮影 電影 电影 filme cinema película cine'],
      ['✨', 'sparkles magic shiny 반짝 마법 キラキラ 魔法 閃亮 闪亮 brilho magia'],
      ['🔥', 'fire amazing 불 대박 炎 最高 火 厲害 厉害 fogo incrível fuego increíble'],
      ['🌟', 'star glowing shine 별 星 輝く 星星 estrela brilho estrella'],
      [
        '🎉',
        'party celebrate congratulations 축하 파티 お祝い パーティー 慶祝 庆祝 festa parabéns fiesta felicidades',
      ],
      ['🌙', 'moon night 달 밤 月 夜 月亮 晚上 lua noite luna noche'],
      ['🌸', 'cherry blossom flower 벚꽃 꽃 桜 花 櫻花 樱花 cerejeira flor cerezo'],
      ['🚀', 'rocket launch space 로켓 우주 ロケット 宇宙 火箭 太空 foguete espaço cohete'],
    ],
  },
]

/** Searches the emoji of all groups. If the search is empty, returns the emoji of the group `category`. */
export function thanksEmojiMatches(category: string, query: string): EmojiGroup['items'] {
  const searchText = query.trim().toLowerCase()
  if (!searchText) return THANKS_EMOJI_GROUPS.find(({ key }) => key === category)?.items ?? []
  return THANKS_EMOJI_GROUPS.flatMap(({ items }) =>
    items.filter(([emoji, keywords]) => emoji === searchText || keywords.toLowerCase().includes(searchText)),
  )
}
