import { Injectable } from '@angular/core';

import { AbTestingOptions } from 'corvane/app/ab-testing.options';
import { assertArray } from 'corvane/core/utils/array.utils';
import { CompanyModel } from 'corvane/user/models/company.model';

/** Which companies see the new design. The browser remembers the design that it has loaded. */
@Injectable({ providedIn: 'root' })
export class AbTestingService {
  hasNewDesign(companies: CompanyModel | CompanyModel[]): boolean {
    return AbTestingOptions.Instance.Enable && assertArray(companies).some(({ newDesign }) => newDesign);
  }

  /** The page has another design than the company should see. Only front ends with several versions mark the loaded one. */
  needAppReload(hasNewDesign: boolean): boolean {
    const { BaseVersion, Enable, VersionCookieName } = AbTestingOptions.Instance;
    if (!Enable || !BaseVersion) return false;
    const loaded = document.cookie.split('; ').some((cookie) => cookie === `${VersionCookieName}=true`);
    return loaded !== hasNewDesign;
  }
}
