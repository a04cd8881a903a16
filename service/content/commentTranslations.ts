type Language = 'en' | 'ko'

/**
 * Translations of the sample comments, in place of machine translation. Comments that testers write have no
 * translation.
 */
const translations: Record<Language, Record<string, string>> = {
  en: {
    '속기사님이 “윙크… 로 적을까요?” 하는 표정 지은 거 나만 봤나ㅋㅋㅋㅋㅋ':
      'Was I the only one who saw the stenographer’s “shall I write down… a wink?” face, lol',
    '그분 스핀오프 주세요 진심': 'Give her a spin-off, seriously',
    '속기사 역 배우님께 전해 드렸더니 지금 웃다가 우셨어요.':
      'We passed this on to the actor who plays the stenographer, and she laughed until she cried.',
    '공식이 댓글을 달았다… 오늘 잠 다 잤다': 'The official account replied… no sleep for me tonight',
    'Nueve años sin perder y lo derrota un guiño. Igual, señor fiscal, igual.':
      'Nine years undefeated, and a wink beats him. Same, Mr Prosecutor, same.',
    '法廷ドラマだと思って再生したら恋が始まった。異議なし。':
      'I pressed play on a courtroom drama and a romance began. No objections.',
    'Eu: vou ver só o primeiro. Também eu: já pedi café pra virar a noite.':
      'Me: just the first one. Also me: I have ordered coffee to stay up all night.',
    '현직입니다. 저렇게 하면 혼납니다. 그래도 계속 보겠습니다.':
      'I work in the field. You would get told off for that. I will keep watching anyway.',
    '七岁的年龄差，九年的不败记录，一个眨眼就结束了。':
      'Seven years between them, nine years unbeaten, and one wink ended it.',
    '증인 할머니가 화투패 밑장 빼는 손놀림 = 이 드라마 최고의 액션신':
      'The old witness dealing from the bottom of the deck = the best action scene of this drama',
    'Quiero una abuela así en mi vida y en mi equipo legal.':
      'I want a grandmother like that in my life and on my legal team.',
    '수저는 멀쩡한데 숙수 얼굴이 하얘지는 컷… 대사 한 줄 없이 소름':
      'The spoon is fine, but the cook’s face turns white… chills without a single line',
    '제 얘기인가요': 'Is this about me',
    '護衛の人が黙って同じお茶を飲むところ、好きが限界を超えました。':
      'The guard silently drinking the same tea: my love went over the limit.',
    '왕비마마 눈빛 보면 이미 다 아시는 것 같은데… 저만 그래요?':
      'From the queen’s eyes I think she already knows everything… just me?',
    'A fotografia desse episódio parece pintura. Pausei umas seis vezes.':
      'The photography of this episode looks like a painting. I paused some six times.',
    '月窗那个镜头可以直接挂在墙上。': 'You could hang the shot with the moon window on a wall.',
    '11초 직접 세어 봤습니다. 진짜 11초입니다. 제작진 미쳤나 봐요(칭찬)':
      'I counted the 11 seconds myself. It really is 11. The crew is mad (a compliment)',
    '한 번에 갔다. 열두 번째 시도였다.': 'Got it in one. It was the twelfth try.',
    'No roba nada y aun así les quita todo. Qué buena idea.':
      'She steals nothing and still takes everything from them. What a good idea.',
    'Ela deixa a porta aberta e eu que não durmo.':
      'She leaves the door open, and I am the one who can’t sleep.',
    '何も盗まない泥棒。それだけで最後まで見ると決めた。':
      'A thief who steals nothing. That alone made me decide to watch to the end.',
    '섬에서 자랐습니다. 저런 선장님 진짜 계셨어요. 우리는 이유를 안 물었어요.':
      'I grew up on an island. There really was a captain like that. We never asked him why.',
    '작가가 이 댓글을 인쇄해서 책상에 붙였습니다.':
      'Our writer has printed this comment and put it up over her desk.',
    '아 눈물…': 'Oh, tears…',
    'O barulho da chuva no cais. Deixei tocando enquanto trabalhava.':
      'The sound of the rain on the quay. I left it playing while I worked.',
    '待っているのは船じゃなくて彼のほう。': 'It is not the ship that waits. It is him.',
  },
  ko: {
    'The way he adjusts his tie AFTER the verdict. Sir, the case is closed. Your collar was fine.':
      '판결이 끝난 뒤에 넥타이를 고쳐 매는 거 보세요. 검사님, 재판 끝났어요. 옷깃은 멀쩡했고요.',
    'that tie was load-bearing': '그 넥타이가 하중을 받치고 있었음',
    'it was the only thing holding him together': '그 사람을 붙들고 있던 유일한 물건이었죠',
    'Nueve años sin perder y lo derrota un guiño. Igual, señor fiscal, igual.':
      '9년 무패인데 윙크 하나에 졌네요. 저도요, 검사님, 저도요.',
    '法廷ドラマだと思って再生したら恋が始まった。異議なし。':
      '법정 드라마인 줄 알고 틀었는데 연애가 시작됐다. 이의 없음.',
    'Nine minutes does not sound long until you see him not looking at his watch.':
      '시계를 보지 않으려는 그 사람을 보기 전까지는 9분이 길게 들리지 않는다.',
    '待っているのは船じゃなくて彼のほう。': '기다리는 건 배가 아니라 그 사람.',
  },
}

const isLanguage = (language: string): language is Language => Object.hasOwn(translations, language)

export const translatedComment = (text: string, language: string): string | undefined =>
  isLanguage(language) ? translations[language][text] : undefined
