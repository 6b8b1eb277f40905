/** The parts of a screen that a pull-to-refresh reaches. */
export enum RefreshComponentsList {
  History,
  ProductPlates,
  Dashboard,
}
