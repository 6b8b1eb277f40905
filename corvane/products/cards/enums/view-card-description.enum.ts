/** The kinds of cards in the addresses of the pages that order them. */
export enum ViewCardDescription {
  PLASTIC = 'business',
  BUSINESS = 'premium',
  VIRTUAL = 'virtual',
}
