/** The kinds of cards. The server sends the kind as text in `cardMode`. */
export enum ViewCard {
  /** A plastic business card. */
  PLASTIC = 0,
  /** A premium card. */
  BUSINESS = 1,
  VIRTUAL = 2,
}
