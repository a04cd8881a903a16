/** Replaces packages that other packages import but the app never uses. */
export default {}
