/** The parts of an address, as the suggestion service names them; forms fill their fields from them. */
export type AddressPart =
  | 'postal_code'
  | 'region'
  | 'region_with_type'
  | 'region_fias_id'
  | 'area_with_type'
  | 'city'
  | 'city_with_type'
  | 'city_fias_id'
  | 'settlement'
  | 'settlement_with_type'
  | 'settlement_fias_id'
  | 'street'
  | 'street_fias_id'
  | 'house'
  | 'house_fias_id'
  | 'block'
  | 'flat'
  | 'room'
  | 'fias_level'
  | 'fias_id';

export interface AddressSuggestionDto {
  value: string;
  data: Partial<Record<AddressPart, string | null>>;
}

export interface AddressQuery {
  query: string;
  count?: number;
  /** The coarsest and the finest kind of address to suggest. */
  from_bound?: { value: string };
  to_bound?: { value: string };
  /** Suggests only addresses inside this object of the address register. */
  locations?: { fias_id: string }[];
}
