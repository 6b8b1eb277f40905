/** The level of detail of an address suggestion, as the suggestion service calls it. */
export enum BoundEnum {
  region = 'region',
  area = 'area',
  city = 'city',
  settlement = 'settlement',
  street = 'street',
  house = 'house',
  flat = 'flat',
}
