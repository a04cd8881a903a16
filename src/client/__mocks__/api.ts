/** Replaces the API client in tests, which set the responses themselves. */
export const api = jest.fn()
export const sessionRequestScope = {
  current: null,
  hasLeft: false,
  capture: () => 0,
  accepts: () => true,
  isOver: () => false,
}
