import { HttpHeaders } from '@angular/common/http';

/** The ids of the companies that own the products, without duplicates, joined for a request's header. */
export function joinCompanyKeys(products: { clientId?: string }[]): string {
  return [...new Set(products.flatMap(({ clientId }) => clientId || []))].join(',');
}

/** The header that requests for products of other companies than the active one need. */
export function nameCompanies(clientIds?: string): { headers?: HttpHeaders } {
  return clientIds ? { headers: new HttpHeaders({ clientId: clientIds }) } : {};
}
