/** Starting points for tests and for showing a screen. */
export const SCENARIOS = {
  fresh: { says: 'As after the first start', coins: 120 },
  'short-of-coins': { says: 'The viewer has fewer coins than any episode costs', coins: 5 },
}

export type ScenarioName = keyof typeof SCENARIOS

export const isScenario = (name: string | null): name is ScenarioName =>
  name !== null && Object.hasOwn(SCENARIOS, name)
