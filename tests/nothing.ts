/** Stands in for packages that others load and the app never uses. */
export default {}
