import { sampleId } from './sampleId'
import type { SampleChannel } from './types'

function channel(slug: string, rest: Omit<SampleChannel, 'id' | 'slug' | 'image' | 'banner'>): SampleChannel {
  return {
    id: sampleId('channel', slug),
    slug,
    image: `channels/${slug}.webp`,
    banner: `channels/${slug}-banner.webp`,
    ...rest,
  }
}

export const channels: SampleChannel[] = [
  channel('lantern-row', {
    name: { en: 'Lantern Row', ko: '등불골목' },
    bio: {
      en: 'Love stories for people who take the long way home. We write at night, film before sunrise and never let anyone run through an airport.',
      ko: '일부러 먼 길로 돌아가는 사람들을 위한 사랑 이야기. 밤에 쓰고 해 뜨기 전에 찍습니다. 공항에서 뛰는 장면은 없습니다.',
    },
    links: [{ label: 'Letters from the writers’ room', url: 'https://lantern-row.example/letters' }],
    followers: 482_300,
  }),
  channel('ninth-floor', {
    name: { en: 'Ninth Floor', ko: '구층 사람들' },
    bio: {
      en: 'To: all staff. Re: drama. Please find our stories attached. Any resemblance to your manager is your own finding. Regards, the Ninth Floor.',
      ko: '수신: 전 직원. 제목: 드라마 송부의 건. 특정 팀장님을 연상하셨다면 그것은 수신자의 판단입니다. 이상, 구층 드림.',
    },
    links: [
      { label: 'Vacancies (fictional)', url: 'https://ninth-floor.example/vacancies' },
      { label: 'Complaints', url: 'https://ninth-floor.example/complaints' },
    ],
    followers: 351_900,
  }),
  channel('salt-and-iron', {
    name: { en: 'Salt & Iron', ko: '소금과 쇠' },
    bio: {
      en: 'Crime. Debt. Weather. Nobody here is innocent, some are sorry.',
      ko: '범죄. 빚. 날씨. 죄 없는 사람은 없고, 미안해하는 사람은 있다.',
    },
    links: [],
    followers: 627_400,
  }),
  channel('moonwell', {
    name: { en: 'Moonwell', ko: '달우물' },
    bio: {
      en: 'Come closer, the night is long. We keep the tales that the court historians left out: queens with bad tempers, foxes with good manners, and one very unlucky prince.',
      ko: '가까이 오시게, 밤이 길다네. 사관이 적지 않은 이야기만 길어 올립니다. 성미 고약한 왕비, 예의 바른 여우, 지독히 운 없는 세자까지.',
    },
    links: [{ label: 'Map of the kingdom', url: 'https://moonwell.example/map' }],
    followers: 718_600,
  }),
  channel('odd-socks', {
    name: { en: 'Odd Socks Club', ko: '짝짝이 양말 클럽' },
    bio: {
      en: 'Comedies about families, including the ones you pick up by accident. Made by five friends, two of whom are talking to each other again.',
      ko: '가족 코미디를 만듭니다. 어쩌다 생긴 가족도 포함입니다. 친구 다섯이 시작했고 그중 둘은 최근에 화해했어요.',
    },
    links: [{ label: 'The lost-sock wall', url: 'https://odd-socks.example/wall' }],
    followers: 264_100,
  }),
  channel('after-bell', {
    name: { en: 'After Bell', ko: '종 치고 나서' },
    bio: {
      en: 'We were the drama club that never won a prize. Ten years later we finally have a camera. Stories about being seventeen, told by people who remember it too well.',
      ko: '상 한 번 못 타 본 연극부였습니다. 10년 뒤에야 카메라가 생겼고요. 열일곱을 너무 잘 기억하는 사람들이 만드는 이야기.',
    },
    links: [{ label: 'Our worst rehearsal photos', url: 'https://after-bell.example/photos' }],
    followers: 198_700,
  }),
  channel('static-hour', {
    name: { en: 'Static Hour', ko: '지직거리는 시간' },
    bio: {
      en: 'You are tuned to the hour between two and three. Tonight: machines that remember, lifts that do not stop, and the weather. Do not adjust your set. It likes you as you are.',
      ko: '두 시와 세 시 사이에 주파수를 맞추셨습니다. 오늘 밤은 기억하는 기계, 멈추지 않는 승강기, 그리고 날씨입니다. 화면은 정상입니다. 보고 있는 쪽이 문제입니다.',
    },
    links: [{ label: 'Report a signal', url: 'https://static-hour.example/signals' }],
    followers: 305_200,
  }),
  channel('two-umbrellas', {
    name: { en: 'Two Umbrellas', ko: '우산 두 개' },
    bio: {
      en: 'BL and GL for grown-ups. Slow looks, sharp tongues, good coats. We promise: nobody dies to teach somebody else a lesson.',
      ko: '어른들의 BL과 GL. 느린 시선, 날 선 말, 좋은 코트. 누군가를 깨우치려고 죽는 인물은 없다고 약속합니다.',
    },
    links: [
      { label: 'Script books', url: 'https://two-umbrellas.example/scripts' },
      { label: 'Playlist for rainy days', url: 'https://two-umbrellas.example/playlist' },
    ],
    followers: 893_500,
  }),
]
