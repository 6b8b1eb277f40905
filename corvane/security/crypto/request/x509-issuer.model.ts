/**
 * Copies the texts that describe a certificate's issuer from the lower-case names of the
 * transferred data to the capitalised names of the client's model; a text that is missing there
 * becomes a property with the value undefined.
 */
export interface X509IssuerDto {
  email?: string;
  address?: string;
  city?: string;
  commonName?: string;
  country?: string;
  organization?: string;
  state?: string;
  street?: string;
}

/** The issuer of a certificate. */
export class X509IssuerModel {
  Email?: string;
  Address?: string;
  City?: string;
  CommonName?: string;
  Country?: string;
  Organization?: string;
  State?: string;
  Street?: string;
}

export function x509IssuerFromDto(dto: X509IssuerDto): X509IssuerModel {
  return Object.assign(new X509IssuerModel(), {
    Email: dto.email,
    Address: dto.address,
    City: dto.city,
    CommonName: dto.commonName,
    Country: dto.country,
    Organization: dto.organization,
    State: dto.state,
    Street: dto.street,
  });
}
