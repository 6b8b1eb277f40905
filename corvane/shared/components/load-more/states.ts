/** How much of a load-more list is shown. */
export enum States {
  ShownSingleGroup,
  ShownTwoGroups,
  ShownThreeGroups,
  ShownAll,
}
