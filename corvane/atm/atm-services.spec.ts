/*
 * Checks the office directory against a local test bank, and the module's settings on their own.
 * Each directory test signs in anew and builds its services through create, so that no cached
 * answer passes from one test to another.
 */
import { firstValueFrom, of } from 'rxjs';

import { EndPoints } from 'corvane/app/app.end-points';
import { BankService } from 'corvane/contragent/bank.service';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { BaseRequestService } from 'corvane/core/http-requests/base-request.service';
import { LocalBank } from 'corvane/core/http-requests/local-bank.testing';
import { keepOptions } from 'corvane/core/options/keep-options.testing';
import { DataService } from 'corvane/core/storage/data.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { AtmCorporateService } from './atm-corporate.service';
import { AtmService } from './atm.service';
import { AtmModuleOptions } from './options/atm-module.options';
import { ProductOfficeModel } from './product-office.model';

describe('the directory of offices', () => {
  keepOptions(EndPoints);

  let bank: LocalBank;
  let request: AuthorizedRequestService;

  beforeAll(async () => (bank = await LocalBank.start()));
  afterAll(() => bank.stop());
  beforeEach(async () => {
    request = await bank.signIn();
    EndPoints.PublicWithoutRestPath = 'bank/public/';
  });

  // The organization is reduced to the one method that the service calls, and its branch code is
  // what a test varies. One signed-in request object plays both the anonymous and the authorized
  // role.
  function create(BranchCodeRef = '0001'): AtmCorporateService {
    const data = new DataService(new GlobalEventService());
    const user = { getOrganization: () => of({ BranchCodeRef }) } as Partial<UserCorporateBaseService> as UserCorporateBaseService;
    const anonymous = request as BaseRequestService as AnonymusRequestService;
    return new AtmCorporateService(anonymous, request, data, user, new BankService(anonymous, data));
  }

  it('finds the offices that serve an account, and asks the bank only once', async () => {
    const atms = create();
    const query = { absCode: '0002', officeService: 'Расчетно-кассовое обслуживание,Валютный контроль', abs: 1 } as const;
    const offices = await firstValueFrom(atms.getAtm(query));
    expect(offices.map(({ AbsCode }) => AbsCode)).toEqual(['0002']);
    // toBe compares identity: a second request would build a new array and fail here even with
    // equal offices. The next line shows the contrast, as the call without the cache does give
    // another array.
    expect(await firstValueFrom(atms.getAtm(query))).toBe(offices);
    expect(await firstValueFrom(atms.getAtmWithoutCache(query))).not.toBe(offices);

    // AtmService is given the same directory and searches it by code: "0003" leads to the office
    // in Kazan, while "9" belongs to none and gives undefined rather than an error.
    const all = new AtmService(atms);
    expect((await firstValueFrom(all.getBranchByAbsCode('0003')))?.City).toBe('Казань');
    expect(await firstValueFrom(all.getBranchByAbsCode('9'))).toBeUndefined();
  });

  it('knows the branch of the company and the offices in which a product is available', async () => {
    expect(await firstValueFrom(create('0002').getBankByUserBranch())).toEqual({
      absCode: '0002',
      cityName: 'Санкт-Петербург',
      fullName: 'Филиал «Северо-Западный», Санкт-Петербург',
    });
    // The default branch will do here, since availability doesn't depend on the organization.
    const products = await firstValueFrom(create().getOfficeAvailability());
    expect(products.map(({ Services }) => Services.length)).toEqual([2, 1, 1, 1]);
    // A single product that comes without an array around it still gives a list of one.
    expect(ProductOfficeModel.prepareData({ code: 1, services: ['a', 'b'] })).toMatchObject([{ Code: 1, Services: ['a', 'b'] }]);
  });
});

describe('AtmModuleOptions', () => {
  keepOptions(AtmModuleOptions.Instance);

  it('takes valid settings and keeps the defaults of the others', () => {
    // The cast to never lets the text stand in for a setting of any type, so the compiler accepts
    // what the test needs to be wrong.
    const wrong = 'no' as never;
    // One valid and one wrong position in the same group show that each is judged by itself: the
    // zoom takes bottom 1, while the geolocation keeps its default of 30 and 30.
    const controlPosition = { zoomPosition: { bottom: 1 }, geolocationPosition: wrong };
    AtmModuleOptions.setOptions({ enable: wrong, controlPosition, images: { marker: wrong } });
    const { AtmControlptions, AtmImageOptions, Enable } = AtmModuleOptions.Instance;
    // The wrong enable leaves the default true, and the wrong marker leaves no marker settings at
    // all.
    expect([Enable, AtmImageOptions.markerSettings]).toEqual([true, undefined]);
    expect(AtmControlptions).toMatchObject({ zoomPosition: { bottom: 1 }, geolocationPosition: { right: 30, bottom: 30 } });
  });
});
