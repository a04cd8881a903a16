/** The letter of the brand, 104 wide and 100 high: two leaves of a page that opens. */
export const BRAND_V_PATH =
  'M1.4 3.7Q0 0 4 0L27 0Q31 0 32.4 3.8L65.6 96.2Q67 100 63 100L42 100Q38 100 36.6 96.3zM71.7 3.8Q73 0 77 0L100 0Q104 0 102.6 3.7L71.4 87.3Q70 91 68.7 87.2L56.6 53.8Q55.3 50 56.6 46.2z'
