/** The kinds of cards in the addresses of the order pages. */
export enum ViewCardDescription {
  PLASTIC = 'business',
  BUSINESS = 'premium',
  VIRTUAL = 'virtual',
}
