import type { VideoName } from '../types'

type Cue = [from: number, to: number, en: string, ko: string, es: string]

const stories: Partial<Record<VideoName, Cue[]>> = {
  harbour: [
    [
      1.2,
      4.6,
      'The last ferry leaves at nine.',
      '막배는 아홉 시에 떠납니다.',
      'El último ferry sale a las nueve.',
    ],
    [
      6.6,
      10.2,
      'Every night it waits nine minutes.',
      '그리고 매일 밤 9분을 기다립니다.',
      'Cada noche espera nueve minutos.',
    ],
    [
      12.6,
      16,
      'Nobody asks the captain why.',
      '아무도 선장에게 이유를 묻지 않아요.',
      'Nadie le pregunta al capitán por qué.',
    ],
    [
      18.4,
      22.4,
      '“Hold the boat,” she said.\nThat was ten years ago.',
      '“배 좀 잡아 줘요.”\n10년 전에 그녀가 한 말입니다.',
      '«Detén el barco», dijo ella.\nHace diez años.',
    ],
    [
      24.4,
      28,
      'Tonight he left on time.',
      '오늘 밤, 배는 제시간에 떠났습니다.',
      'Esta noche salió a su hora.',
    ],
    [30.2, 34, 'Tonight she came.', '오늘 밤, 그녀가 왔습니다.', 'Esta noche llegó ella.'],
  ],
  palace: [
    [
      1.2,
      4.8,
      'The queen eats nothing\nthat I have not eaten first.',
      '내가 먼저 먹지 않은 것은\n왕비께서도 드시지 않는다.',
      'La reina no come nada\nque yo no haya probado.',
    ],
    [
      6.6,
      10.4,
      'Silver stays bright. So do good liars.',
      '은수저는 빛난다. 거짓말 잘하는 사람도 그렇다.',
      'La plata no se oscurece.\nLos buenos mentirosos tampoco.',
    ],
    [
      12.4,
      15.8,
      'For a year now, I have tasted nothing.',
      '나는 1년째 아무 맛도 느끼지 못한다.',
      'Hace un año que no siento ningún sabor.',
    ],
    [
      18,
      21.6,
      'I watch the cook’s hands instead.',
      '대신 숙수의 손을 본다.',
      'Por eso miro las manos del cocinero.',
    ],
    [23.8, 27, 'Tonight they are shaking.', '오늘 밤, 그 손이 떨린다.', 'Esta noche le tiemblan.'],
    [29, 32.4, 'And I have already swallowed.', '그리고 나는 이미 삼켰다.', 'Y yo ya he tragado.'],
  ],
  office: [
    [1, 4.4, '23:40. Badge accepted.', '23시 40분. 출근 처리되었습니다.', '23:40. Tarjeta aceptada.'],
    [6.6, 10, 'Good evening, Mr Han.', '한 대리님, 안녕하세요.', 'Buenas noches, señor Han.'],
    [
      12.8,
      16.4,
      'His lamp is on. His coffee is warm.',
      '스탠드는 켜져 있고, 커피는 따뜻하다.',
      'Su lámpara está encendida.\nSu café está caliente.',
    ],
    [
      19.4,
      23,
      'Mr Han died three years ago.',
      '한 대리는 3년 전에 죽었다.',
      'El señor Han murió hace tres años.',
    ],
    [
      26,
      29.6,
      'So who keeps signing his name?',
      '그럼 그의 이름으로 서명하는 건 누구일까.',
      'Entonces, ¿quién firma con su nombre?',
    ],
  ],
  snow: [
    [
      1.4,
      5.4,
      'The pass closes at midnight.',
      '자정이면 고갯길이 막힌다.',
      'El paso se cierra a medianoche.',
    ],
    [
      7.6,
      11.6,
      'Two people walked up to my hut.',
      '두 사람이 내 오두막으로 올라왔다.',
      'Dos personas subieron hasta mi cabaña.',
    ],
    [14.4, 18, 'One of them was me.', '한 사람은 나다.', 'Una de ellas era yo.'],
    [21.4, 25.4, 'There is no track that leads away.', '돌아간 발자국은 없다.', 'No hay huellas de vuelta.'],
    [
      28.4,
      32.4,
      'I have searched every room.\nThere is only one.',
      '방은 모두 뒤졌다.\n하나뿐이지만.',
      'He buscado en todas las habitaciones.\nSolo hay una.',
    ],
    [
      35.4,
      39.6,
      'And now somebody has put the light out.',
      '그런데 방금, 누가 불을 껐다.',
      'Y ahora alguien ha apagado la luz.',
    ],
  ],
}

const clock = (seconds: number) =>
  `00:${String(Math.floor(seconds / 60)).padStart(2, '0')}:${(seconds % 60).toFixed(3).padStart(6, '0')}`

/** Returns the subtitles of a video as a WebVTT file. */
export function subtitlesOf(name: VideoName, language: 'en' | 'ko' | 'es') {
  const cues = stories[name]
  if (!cues) throw new Error(`${name} tells nothing.`)
  const blocks = cues.map(
    ([from, to, en, ko, es]) => `${clock(from)} --> ${clock(to)}\n${{ en, ko, es }[language]}`,
  )
  return `WEBVTT\n\n${blocks.join('\n\n')}\n`
}
