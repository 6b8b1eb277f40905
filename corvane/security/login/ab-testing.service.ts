import { Injectable } from '@angular/core';

import { AbTestingOptions } from 'corvane/app/ab-testing.options';
import { assertArray } from 'corvane/core/utils/array.utils';
import { CompanyModel } from 'corvane/user/models/company.model';

/** Tells which companies see the new design. A cookie tells which design the browser has loaded. */
@Injectable({ providedIn: 'root' })
export class AbTestingService {
  hasNewDesign(companies: CompanyModel | CompanyModel[]): boolean {
    return AbTestingOptions.Instance.Enable && assertArray(companies).some(({ newDesign }) => newDesign);
  }

  /** True when the company should see another design than the loaded one. Only front ends with several versions set the cookie. */
  needAppReload(hasNewDesign: boolean): boolean {
    const { BaseVersion, Enable, VersionCookieName } = AbTestingOptions.Instance;
    if (!Enable || !BaseVersion) return false;
    const loaded = document.cookie.split('; ').some((cookie) => cookie === `${VersionCookieName}=true`);
    return loaded !== hasNewDesign;
  }
}
