/** How fine an address suggestion is, as the suggestion service names it. */
export enum BoundEnum {
  region = 'region',
  area = 'area',
  city = 'city',
  settlement = 'settlement',
  street = 'street',
  house = 'house',
  flat = 'flat',
}
