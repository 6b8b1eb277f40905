import { Params, Router } from '@angular/router';

import { AtmItemViewModel } from 'corvane/atm/filter/atm-item.view-model';
import { pageAddresses } from '../page-addresses';

const fields = ['Objname', 'Addr', 'Addinfo', 'Phone', 'Worktime', 'TypeCaption', 'AbsCode'] as const;

/** The data of an office in the address of its page: every field as text. */
export type AtmDetails = Partial<Record<(typeof fields)[number], string>> & { Services: string[] };

/** The address holds all data of the office, so the page also works after a reload. */
export function openAtmDetails(router: Router, item: AtmItemViewModel): void {
  const known = fields.filter((field) => item[field]).map((field) => [field, String(item[field])]);
  const queryParams = item.ServicesExists ? { services: item.Services } : {};
  void router.navigate([pageAddresses.offices, 'details', item.Id, Object.fromEntries(known)], { queryParams });
}

export function readAtmDetails(params: Params, { services = [] }: Params): AtmDetails {
  return { ...params, Services: [services].flat() };
}
