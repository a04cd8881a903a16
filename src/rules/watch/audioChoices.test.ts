import { audioChoices, currentAudioChoice } from './audioChoices'

test('an audio track is labelled with its name, else its language, else its number', () => {
  const tracks = [
    { id: 'a', language: 'ko', label: 'und', name: 'Commentary' },
    { language: 'en', label: 'DEFAULT' },
    { language: 'sv-SE', label: '' },
    { language: 'und', label: 'und' },
  ]
  const choices = audioChoices(tracks, 'en')
  expect(choices.map(({ value, label }) => [value, label])).toEqual([
    ['a', 'Commentary'],
    ['1:en:DEFAULT', 'Default'],
    ['2:sv-SE:', 'Svenska (sv-SE)'],
    ['3:und:und', 'Track 4'],
  ])
  expect(currentAudioChoice(choices, { language: 'sv-SE', label: '' })?.value).toBe('2:sv-SE:')
  expect(currentAudioChoice(choices, { language: 'fr', label: '' })).toBeNull()
})
