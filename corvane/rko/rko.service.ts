/*
 * Reads packages, options and account records from the bank and turns the answers into the models
 * that the rest of the code works with. Each method requests one address, unwraps `Data` into a
 * list and maps its entries, so callers don't deal with the raw response. The class holds no
 * results itself; `TariffsService` keeps the account records.
 */
import { Injectable } from '@angular/core';
import { map, Observable } from 'rxjs';

import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { PackageOption } from './package-option';
import { RkoPackageAccountDto, RkoPackageAccountModel } from './rko-package-account.model';
import { RkoPackageInfoDto, RkoPackageInfoModel } from './rko-package-info.model';
import { RkoPackageDto, RkoPackageModel } from './rko-package.model';
import { RkoTariffDto, RkoTariffModel } from './rko-tariff.model';
import { RkoEndPoints } from './rko.end-points';

/** The packages that the bank offers, and those of the company's accounts. */
@Injectable({ providedIn: 'root' })
export class RkoService {
  constructor(private readonly _request: AuthorizedRequestService) {}

  /** All variants offered to the company. */
  getTariffs(): Observable<RkoTariffModel[]> {
    return this._request
      .getLocked(RkoEndPoints.Tariffs)
      .pipe(map(({ Data }) => unwrapResponse<RkoTariffDto>(Data).map((dto) => new RkoTariffModel(dto))));
  }

  /**
   * The options depend on both the variant's package and its zone, so those of one variant can't
   * be reused for another.
   */
  getOptions({ PackageAbsId = '', ZoneNumber = '' }: RkoTariffModel): Observable<PackageOption[]> {
    const params = { package_abs_id: PackageAbsId, zone_number: ZoneNumber };
    // Options are passed on without a model, so a missing `connectionCost` stays undefined;
    // `getPrice` counts it as 0.
    return this._request.getLocked(RkoEndPoints.Options, { params }).pipe(map(({ Data }) => unwrapResponse<PackageOption>(Data)));
  }

  /** A record for each account. `withEnded` adds former packages, to which older claims refer. */
  getAccountPackages(withEnded = false): Observable<RkoPackageAccountModel[]> {
    // `prepareData` turns ids into text, which the comparisons with account and package ids rely
    // on.
    return this._request
      .getLocked(RkoEndPoints.AccountPackages, { params: { with_ended: withEnded } })
      .pipe(map(({ Data }) => RkoPackageAccountModel.prepareData(unwrapResponse<RkoPackageAccountDto>(Data))));
  }

  getPackageById(id: string | number): Observable<RkoPackageModel> {
    return this._request.getLocked(RkoEndPoints.Packages, { params: { id } }).pipe(
      map(({ Data }) => {
        const [found] = unwrapResponse<RkoPackageDto>(Data);
        // Thrown inside `map`, this reaches the subscriber as an error of the observable, so an
        // empty answer never yields an undefined package.
        if (!found) throw ErrorModel.create('Пакет услуг не найден');
        return new RkoPackageModel(found);
      }),
    );
  }

  getPackageLimits(accNumber: string): Observable<RkoPackageInfoModel[]> {
    return this._request
      .getLocked(RkoEndPoints.PackageLimits, { params: { acc_number: accNumber } })
      .pipe(map(({ Data }) => unwrapResponse<RkoPackageInfoDto>(Data).map((dto) => new RkoPackageInfoModel(dto))));
  }
}
