/** The kinds of cards; a card carries its kind as text in `CardMode`. */
export enum ViewCard {
  /** A plastic business card. */
  PLASTIC = 0,
  /** A premium card. */
  BUSINESS = 1,
  VIRTUAL = 2,
}
