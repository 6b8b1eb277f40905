import { HttpHeaders } from '@angular/common/http';

/** The keys of the companies that own the products, each once, as one header takes them. */
export function joinCompanyKeys(products: { clientId?: string }[]): string {
  return [...new Set(products.flatMap(({ clientId }) => clientId || []))].join(',');
}

/** A request for products of other companies than the active one must name them. */
export function nameCompanies(clientIds?: string): { headers?: HttpHeaders } {
  return clientIds ? { headers: new HttpHeaders({ clientId: clientIds }) } : {};
}
