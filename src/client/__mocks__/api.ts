/** The service's calls in a test, which says how they are answered. */
export const api = jest.fn()
export const requestScope = {
  current: null,
  hasLeft: false,
  capture: () => 0,
  accepts: () => true,
  isOver: () => false,
}
