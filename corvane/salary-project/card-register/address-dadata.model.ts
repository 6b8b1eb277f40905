/** An address with the ids of its parts in the federal address register. */
export interface AddressDadataModel {
  index?: string;
  region?: string;
  city?: string;
  street?: string;
  house?: string;
  /** The corpus. */
  case?: string;
  building?: string;
  flat?: string;
  room?: string;
  /** The district. */
  area?: string;
  /** The settlement. */
  element?: string;
  regionFias?: string;
  cityFias?: string;
  streetFias?: string;
  houseFias?: string;
  fiasId?: string;
  fiasIdDepth?: string;
}
