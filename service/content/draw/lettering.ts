/**
 * A block of text on a poster, which is 480 by 720 pixels. Place no text in the upper corners: the app covers
 * the left one (206 by 128 pixels) with the badge for new episodes, and the right one with the age rating.
 */
interface Block {
  css: string
  lines: [text: string, css: string][]
}

const MYEONGJO = "font-family: NanumMyeongjo, 'Noto Serif CJK KR'; font-weight: 800;"
const SQUARE = 'font-family: NanumSquare; font-weight: 800;'
const ROUND = 'font-family: NanumSquareRound; font-weight: 800;'
const BRUSH = "font-family: 'Nanum Brush Script';"
const PEN = "font-family: 'Nanum Pen Script';"
const GUNGSEO = 'font-family: UnGungseo;'
const TYPED = "font-family: 'Courier Prime', UnTaza;"
const GARAMOND = "font-family: 'EB Garamond';"
const DIDOT = "font-family: 'GFS Didot';"
const BEBAS = "font-family: 'Bebas Neue'; font-weight: 700;"
const SPARTAN = "font-family: 'League Spartan'; font-weight: 900;"
const CONDENSED = "font-family: 'Roboto Condensed';"
const INTER = "font-family: 'Inter Display';"

/** Small, widely spaced capitals, as used below most titles. */
const small = (size: number, spacing: number) =>
  `font-size: ${size}px; letter-spacing: ${spacing}em; text-transform: uppercase;`

export const lettering: Record<string, Block[]> = {
  'the-last-ferry-waits': [
    {
      css: 'left: 34px; top: 134px; color: #f6ead2; text-shadow: 0 2px 18px #0008;',
      lines: [
        ['막배는', `${MYEONGJO} font-size: 66px; letter-spacing: -.07em; line-height: .98;`],
        ['기다린다', `${MYEONGJO} font-size: 66px; letter-spacing: -.07em; line-height: 1.02;`],
        ['The last ferry waits', `${GARAMOND} ${small(15, 0.24)} margin-top: 14px;`],
      ],
    },
  ],
  'borrowed-wedding': [
    {
      css: 'left: 0; right: 0; bottom: 30px; text-align: center; color: #b3283a;',
      lines: [
        ['빌려 온 결혼식', `${BRUSH} font-size: 96px; letter-spacing: -.03em; line-height: .9;`],
        [
          'Borrowed Wedding',
          `${DIDOT} font-size: 23px; letter-spacing: .08em; margin-top: 8px; font-style: italic;`,
        ],
      ],
    },
  ],
  'your-handwriting': [
    {
      css: 'left: 30px; top: 150px; color: #15295e; transform: rotate(-5deg); transform-origin: 0 0;',
      lines: [
        ['너의 글씨', `${PEN} font-size: 152px; letter-spacing: -.06em; line-height: .8;`],
        ['your handwriting', `${GARAMOND} font-style: italic; font-size: 27px; margin: 14px 0 0 12px;`],
      ],
    },
  ],
  'please-find-attached': [
    {
      css: 'right: 24px; top: 30px; text-align: right; color: #17130a;',
      lines: [
        ['받는 사람: 전 직원 (1,240명)', `${SQUARE} font-weight: 400; font-size: 15px; margin-bottom: 10px;`],
        ['첨부파일을', `${SQUARE} font-size: 56px; letter-spacing: -.075em; line-height: 1.04;`],
        ['확인하세요', `${SQUARE} font-size: 56px; letter-spacing: -.075em; line-height: 1.04;`],
      ],
    },
    {
      css: 'right: 26px; bottom: 26px; color: #17130a;',
      lines: [
        ['Please find attached', `${INTER} font-weight: 700; font-size: 19px; letter-spacing: -.02em;`],
      ],
    },
  ],
  'the-night-audit': [
    {
      css: 'left: 0; right: 0; top: 132px; text-align: center; color: #dff6e6;',
      lines: [
        ['23:40', `${TYPED} font-size: 21px; letter-spacing: .3em; color: #6fe0ac; margin-bottom: 16px;`],
        [
          '야간 감사',
          `${MYEONGJO} font-weight: 400; font-size: 84px; letter-spacing: .02em; line-height: 1;`,
        ],
        ['The Night Audit', `${TYPED} ${small(15, 0.34)} margin-top: 20px;`],
      ],
    },
  ],
  'rival-desk': [
    {
      css: 'left: 26px; top: 136px; color: #fff;',
      lines: [
        ['옆자리의', `${SQUARE} font-size: 60px; letter-spacing: -.08em; line-height: 1;`],
        ['Rival Desk', `${INTER} font-weight: 800; ${small(17, 0.12)} margin-top: 14px;`],
      ],
    },
    {
      css: 'right: 26px; top: 20px; color: #fff;',
      lines: [['적', `${SQUARE} font-size: 196px; line-height: 1;`]],
    },
  ],
  'sixteen-locks': [
    {
      css: 'right: 16px; top: 40px; color: #ffd9b0; writing-mode: vertical-rl;',
      lines: [
        ['열여섯 개의', `${MYEONGJO} font-size: 27px; letter-spacing: .14em; line-height: 1.5;`],
        ['자물쇠', `${MYEONGJO} font-size: 88px; letter-spacing: -.02em; line-height: 1.08;`],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 30px; text-align: center; color: #ffd9b0;',
      lines: [['Sixteen Locks', `${BEBAS} font-size: 30px; letter-spacing: .42em; margin-right: -.42em;`]],
    },
  ],
  'cold-harbour': [
    {
      css: 'left: 0; right: 0; top: 134px; text-align: center; color: #0e2634; mix-blend-mode: multiply;',
      lines: [
        [
          'Cold',
          `${BEBAS} font-size: 168px; letter-spacing: .045em; margin-right: -.045em; line-height: .84;`,
        ],
        ['Harbour', `${BEBAS} font-size: 115px; letter-spacing: -.005em; line-height: .9;`],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 26px; text-align: center; color: #fff;',
      lines: [['얼어붙은 항구', `${SQUARE} font-size: 21px; letter-spacing: .5em; margin-right: -.5em;`]],
    },
  ],
  'the-understudy': [
    {
      css: 'left: 18px; top: 126px; color: #fbe9cf;',
      lines: [['대', `${MYEONGJO} font-size: 176px; line-height: 1;`]],
    },
    {
      css: 'right: 18px; top: 196px; color: #fbe9cf; opacity: .38;',
      lines: [['역', `${MYEONGJO} font-size: 176px; line-height: 1;`]],
    },
    {
      css: 'left: 0; right: 0; bottom: 30px; text-align: center; color: #fbe9cf;',
      lines: [['The Understudy', `${DIDOT} font-size: 25px; letter-spacing: .1em;`]],
    },
  ],
  'no-witness-but-snow': [
    {
      css: 'left: 0; right: 0; top: 136px; text-align: center; color: #eaf2ff;',
      lines: [
        [
          'No witness',
          `${SPARTAN} font-weight: 300; font-size: 74px; letter-spacing: -.045em; line-height: .9;`,
        ],
        [
          'but snow',
          `${SPARTAN} font-weight: 300; font-size: 74px; letter-spacing: -.045em; line-height: .9;`,
        ],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 30px; text-align: center; color: #f4f8ff;',
      lines: [['목격자는 눈뿐', `${MYEONGJO} font-size: 25px; letter-spacing: .3em; margin-right: -.3em;`]],
    },
  ],
  'the-queens-taster': [
    {
      css: 'right: 20px; top: 30px; color: #f0c469; writing-mode: vertical-rl;',
      lines: [['기미 궁녀', `${GUNGSEO} font-size: 60px; letter-spacing: -.03em; line-height: 1.05;`]],
    },
    {
      css: 'right: 96px; top: 36px; color: #f0c469; text-align: right;',
      lines: [
        ['The Queen’s', `${GARAMOND} ${small(13, 0.2)}`],
        ['Taster', `${GARAMOND} ${small(13, 0.2)}`],
      ],
    },
  ],
  'the-fox-keeps-the-inn': [
    {
      css: 'left: 26px; top: 136px; color: #fdf1dc;',
      lines: [
        ['여우', `${BRUSH} font-size: 140px; letter-spacing: -.08em; line-height: .78;`],
        ['주막', `${BRUSH} font-size: 90px; letter-spacing: -.04em; line-height: .78; margin-left: 14px;`],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 28px; text-align: center; color: #fdf1dc;',
      lines: [['The fox keeps the inn', `${GARAMOND} ${small(16, 0.26)}`]],
    },
  ],
  'the-third-bell': [
    {
      css: 'left: 0; right: 0; bottom: 34px; text-align: center; color: #fff0da; text-shadow: 0 2px 20px #5a200a99;',
      lines: [
        ['세 번째 종', `${MYEONGJO} font-size: 88px; letter-spacing: -.05em; line-height: 1.05;`],
        ['The Third Bell', `${GARAMOND} ${small(17, 0.4)}`],
      ],
    },
  ],
  'three-grandmothers-one-scooter': [
    {
      css: 'right: 22px; top: 62px; text-align: right; color: #fff; transform: rotate(-3deg); text-shadow: 0 5px 0 #d8261c;',
      lines: [
        ['할머니 셋,', `${ROUND} font-size: 62px; letter-spacing: -.07em; line-height: 1.1;`],
        ['스쿠터 하나', `${ROUND} font-size: 78px; letter-spacing: -.07em; line-height: 1.1;`],
      ],
    },
    {
      css: 'left: 28px; bottom: 24px; color: #b3201a;',
      lines: [['Three grandmothers, one scooter', `${ROUND} font-size: 19px; letter-spacing: -.01em;`]],
    },
  ],
  'dads-debut': [
    {
      css: 'left: 0; right: 108px; top: 66px; text-align: right; color: #fff;',
      lines: [
        [
          '아빠의',
          `${ROUND} font-size: 50px; letter-spacing: .04em; line-height: 1; text-shadow: 0 0 18px #38c8ff, 0 0 4px #38c8ff;`,
        ],
        [
          '데뷔',
          `${ROUND} font-size: 132px; letter-spacing: -.04em; line-height: 1.04; color: #ffe3f3; text-shadow: 0 0 34px #ff3fa4, 0 0 8px #ff3fa4;`,
        ],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 28px; text-align: center; color: #fff;',
      lines: [['Dad’s Debut', `${BEBAS} font-size: 29px; letter-spacing: .24em; margin-right: -.24em;`]],
    },
  ],
  'the-lease-says-cats': [
    {
      css: 'right: 24px; top: 30px; text-align: right; color: #fff3da;',
      lines: [
        [
          'the lease says',
          `${SPARTAN} font-weight: 600; font-size: 33px; letter-spacing: -.03em; line-height: 1;`,
        ],
        ['cats', `${SPARTAN} font-size: 126px; letter-spacing: -.055em; line-height: .74;`],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 24px; text-align: center; color: #3a2010;',
      lines: [['고양이 특약', `${ROUND} font-size: 25px; letter-spacing: .06em;`]],
    },
  ],
  'one-table-eleven-nights': [
    {
      css: 'left: 32px; top: 132px; color: #ffe6c4;',
      lines: [
        [
          '식탁 하나,',
          `${MYEONGJO} font-weight: 400; font-size: 66px; letter-spacing: -.06em; line-height: 1.1;`,
        ],
        [
          '열하루',
          `${MYEONGJO} font-weight: 400; font-size: 66px; letter-spacing: -.06em; line-height: 1.1;`,
        ],
      ],
    },
    {
      css: 'right: 30px; top: 58px; text-align: right; color: #ffe6c4;',
      lines: [
        ['One table,', `${GARAMOND} font-style: italic; font-size: 20px; line-height: 1.15;`],
        ['eleven nights', `${GARAMOND} font-style: italic; font-size: 20px; line-height: 1.15;`],
      ],
    },
  ],
  'window-seat-row-nine': [
    {
      css: 'right: 28px; top: 34px; text-align: right; color: #fffdf2; text-shadow: 0 2px 22px #6a4a1899;',
      lines: [
        ['창가', `${MYEONGJO} font-size: 92px; letter-spacing: -.05em; line-height: 1;`],
        ['맨 뒷자리', `${MYEONGJO} font-size: 72px; letter-spacing: -.07em; line-height: 1.12;`],
        [
          '거기 누구 있어?',
          `${PEN} font-size: 38px; transform: rotate(-3deg); margin: 10px 0 0 4px; color: #fff;`,
        ],
      ],
    },
  ],
  'last-place-relay': [
    {
      css: 'left: 26px; bottom: 34px; color: #fff; transform: skew(-9deg);',
      lines: [
        ['꼴찌들의', `${SQUARE} font-size: 66px; letter-spacing: -.07em; line-height: 1.02;`],
        ['이어', `${SQUARE} font-size: 96px; letter-spacing: -.07em; line-height: 1;`],
        ['달리기', `${SQUARE} font-size: 96px; letter-spacing: -.07em; line-height: 1;`],
      ],
    },
    {
      css: 'right: 22px; top: 24px; color: #fff; text-align: right; transform: skew(-9deg);',
      lines: [['Last-Place Relay', `${CONDENSED} font-weight: 700; ${small(18, 0.02)}`]],
    },
  ],
  'floor-minus-four': [
    {
      css: 'right: 18px; top: 8px; color: #ff3626; mix-blend-mode: screen;',
      lines: [['B4', `${BEBAS} font-size: 262px; letter-spacing: -.02em; line-height: .98;`]],
    },
    {
      css: 'left: 28px; top: 140px; color: #e8fff4;',
      lines: [
        ['지하', `${SQUARE} font-size: 40px; line-height: 1.1;`],
        ['4층', `${SQUARE} font-size: 40px; line-height: 1.1;`],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 26px; text-align: center; color: #e8fff4;',
      lines: [['Floor minus four', `${CONDENSED} ${small(17, 0.38)}`]],
    },
  ],
  'do-not-answer-after-two': [
    {
      css: 'left: 0; right: 0; top: 130px; text-align: center; color: #e9f6f4;',
      lines: [
        [
          '두 시 이후엔',
          `${MYEONGJO} font-weight: 400; font-size: 36px; letter-spacing: .06em; line-height: 1.3;`,
        ],
        [
          '받지 마세요',
          `${MYEONGJO} font-size: 72px; letter-spacing: -.07em; line-height: 1.1; color: #ff4a38;`,
        ],
        ['Do not answer after two', `${TYPED} font-size: 17px; margin-top: 16px;`],
      ],
    },
  ],
  'the-copy-that-stayed': [
    {
      css: 'left: 0; right: 0; top: 130px; text-align: center; color: #17434e;',
      lines: [
        ['The copy', `${INTER} font-weight: 200; font-size: 58px; letter-spacing: -.05em; line-height: .95;`],
        [
          'that stayed',
          `${INTER} font-weight: 200; font-size: 58px; letter-spacing: -.05em; line-height: .95; color: #e0523a;`,
        ],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 30px; text-align: center; color: #17434e;',
      lines: [
        [
          '남겨 둔 나',
          `${SQUARE} font-weight: 400; font-size: 23px; letter-spacing: .3em; margin-right: -.3em;`,
        ],
      ],
    },
  ],
  'light-delay': [
    {
      css: 'right: 32px; top: 36px; color: #fff1de;',
      lines: [['Light', `${DIDOT} font-size: 92px; letter-spacing: -.03em; line-height: 1;`]],
    },
    {
      css: 'left: 32px; top: 262px; color: #fff1de;',
      lines: [['Delay', `${DIDOT} font-size: 92px; letter-spacing: -.03em; line-height: 1;`]],
    },
    {
      css: 'left: 0; right: 0; bottom: 28px; text-align: center; color: #ffe9d0;',
      lines: [['빛의 시차', `${MYEONGJO} font-size: 25px; letter-spacing: .36em; margin-right: -.36em;`]],
    },
  ],
  'second-pour': [
    {
      css: 'right: 26px; top: 48px; text-align: right; color: #fff0d2; text-shadow: 0 2px 22px #4a260c77;',
      lines: [
        ['두 번째 잔', `${MYEONGJO} font-size: 60px; letter-spacing: -.06em; line-height: 1.05;`],
        ['Second Pour', `${GARAMOND} font-style: italic; font-size: 26px; letter-spacing: .02em;`],
      ],
    },
  ],
  'objection-sustained': [
    {
      css: 'right: 24px; top: 22px; text-align: right; color: #fff2dc;',
      lines: [
        ['이의', `${SQUARE} font-size: 132px; letter-spacing: -.05em; line-height: .98;`],
        ['있습니다', `${SQUARE} font-size: 82px; letter-spacing: -.07em; line-height: 1;`],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 26px; text-align: center; color: #ffd9a0;',
      lines: [['Objection, Sustained', `${DIDOT} font-size: 23px; letter-spacing: .05em;`]],
    },
  ],
  'the-bodyguard-reads-poetry': [
    {
      css: 'left: 32px; top: 130px; color: #f3cf8c;',
      lines: [
        ['경호원은', `${MYEONGJO} font-size: 60px; letter-spacing: -.06em; line-height: 1.14;`],
        ['시를 읽는다', `${MYEONGJO} font-size: 60px; letter-spacing: -.06em; line-height: 1.14;`],
        ['The bodyguard reads poetry', `${GARAMOND} font-style: italic; font-size: 22px; margin-top: 10px;`],
      ],
    },
  ],
  'low-tide-high-tide': [
    {
      css: 'right: 26px; top: 26px; color: #f4fffb; text-shadow: 0 2px 16px #0b5a6288;',
      lines: [['썰물과', `${BRUSH} font-size: 104px; letter-spacing: -.05em; line-height: .98;`]],
    },
    {
      css: 'left: 30px; top: 136px; color: #f4fffb; text-shadow: 0 2px 16px #0b5a6288;',
      lines: [['밀물', `${BRUSH} font-size: 122px; letter-spacing: -.05em; line-height: .98;`]],
    },
    {
      css: 'left: 0; right: 0; bottom: 28px; text-align: center; color: #f4fffb;',
      lines: [['Low tide, high tide', `${GARAMOND} font-style: italic; font-size: 24px;`]],
    },
  ],
  'the-scholar-of-willow-gate': [
    {
      css: 'left: 216px; top: 32px; color: #f7e2b8; writing-mode: vertical-rl;',
      lines: [
        ['버들문의', `${GUNGSEO} font-size: 47px; letter-spacing: -.03em; line-height: 1.2;`],
        ['선비', `${GUNGSEO} font-size: 47px; letter-spacing: -.03em; line-height: 1.2; margin-top: 54px;`],
      ],
    },
    {
      css: 'left: 0; right: 0; bottom: 30px; text-align: center; color: #f7e2b8;',
      lines: [['The Scholar of Willow Gate', `${GARAMOND} ${small(17, 0.2)}`]],
    },
  ],
}

const lines = (of: Block['lines']) => of.map(([text, css]) => `<div style="${css}">${text}</div>`).join('')

export const letteringOf = (slug: string) =>
  (lettering[slug] ?? [])
    .map(
      block =>
        `<div style="position: absolute; white-space: nowrap; ${block.css}">${lines(block.lines)}</div>`,
    )
    .join('')
