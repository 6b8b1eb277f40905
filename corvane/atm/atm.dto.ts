/** An office, ATM or terminal as the bank's public directory lists it. */
export interface AtmDto {
  id?: string | number;
  absCode?: string | number;
  typecode?: string;
  typeCaption?: string;
  typeColor?: string;
  objname?: string;
  addr?: string;
  addinfo?: string;
  phone?: string;
  worktime?: string;
  latitude?: string;
  longitude?: string;
  /** A single name may come without a list. */
  services?: string | string[];
  servicesCurrency?: string | string[];
  city?: string;
  citiId?: string | number;
}

/** The kind of office in which a product is available. */
export interface ProductOfficeDto {
  code?: string | number;
  product?: string;
  officeType?: string;
  services?: string | string[];
}

/** The query parameters for an `AtmQuery`. */
export interface AtmQueryParams {
  abs_code?: string;
  oper_dep_code?: string;
  city?: string;
  office_service?: string;
  abs?: 1;
}
