import {
  choiceFailed,
  choiceMade,
  choiceSaved,
  shownPreferences,
  UNCHANGED_CHOICES,
} from './notificationChoices'

const READ = {
  repliesEnabled: true,
  allEpisodesEnabled: true,
  followedEpisodesEnabled: true,
  followedPostsEnabled: true,
  workCommentsEnabled: true,
  followedPostsConsentAt: null,
}

/** Both switches are turned off, and neither change has been answered. */
function bothOff() {
  const first = choiceMade(UNCHANGED_CHOICES, 'v1', READ, 'repliesEnabled', false)
  const shown = first && shownPreferences(first, 'v1', READ)
  const both = first && shown && choiceMade(first, 'v1', shown, 'workCommentsEnabled', false)
  if (!both) throw new Error('a switch did not move')
  return both
}

test('the answer to one change does not undo the other', () => {
  const saved = choiceSaved(bothOff(), 'v1', 'repliesEnabled', { ...READ, repliesEnabled: false })
  expect(shownPreferences(saved, 'v1', READ)).toEqual({
    ...READ,
    repliesEnabled: false,
    workCommentsEnabled: false,
  })
  const failed = choiceFailed(saved, 'v1', 'workCommentsEnabled', true)
  expect(shownPreferences(failed, 'v1', READ)).toEqual({ ...READ, repliesEnabled: false })
})

test('a switch waits for the answer to its last change', () => {
  const both = bothOff()
  expect(choiceMade(both, 'v1', READ, 'repliesEnabled', true)).toBeNull()
  const failed = choiceFailed(both, 'v1', 'repliesEnabled', true)
  expect(choiceMade(failed, 'v1', READ, 'repliesEnabled', false)).not.toBeNull()
})

test("an answer for an earlier viewer leaves this viewer's switches alone", () => {
  const other = choiceMade(bothOff(), 'v2', READ, 'repliesEnabled', false)
  const late = other && choiceSaved(other, 'v1', 'repliesEnabled', READ)
  expect(late && shownPreferences(late, 'v2', READ)).toEqual({ ...READ, repliesEnabled: false })
})
