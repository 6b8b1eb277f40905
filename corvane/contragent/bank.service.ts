import { Injectable } from '@angular/core';
import { catchError, map, Observable, of } from 'rxjs';

import { AnonymusRequestService } from 'corvane/core/http-requests/anonymus-request.service';
import { readAnswer } from 'corvane/core/http-requests/read-answer';
import { unwrapResponse } from 'corvane/core/http-requests/unwrap-response';
import { CacheTypes } from 'corvane/core/storage/cache-types';
import { DataService } from 'corvane/core/storage/data.service';
import { DictionaryModuleOptions } from 'corvane/dictionary/dictionary-module.options';
import { BankInternationalDetails, bankDetailsList } from './bank-details.dto';
import { BankRuModel } from './bank-ru.model';
import { BankBranchDto, BankLists, BankRuDto, WorkingDayCalendarDto } from './bank.dto';
import { WorkingDayCalendar } from './working-day-calendar.model';

/** The area whose calendar is used by default. */
const headOfficeArea = '1';

/** The bank's lists of banks, branches and working days. They are the same for all companies and are read once. */
@Injectable({ providedIn: 'root' })
export class BankService {
  constructor(
    private readonly _request: AnonymusRequestService,
    private readonly _data: DataService,
  ) {}

  /** The bank's own offices and branches; with an office's code, only the branch that serves it. */
  getBanks(params: { abs_code?: string } = {}): Observable<BankBranchDto[]> {
    return this.getList<BankBranchDto>(BankLists.banks, params);
  }

  /** The directory of Russian banks. */
  getBanksRu(): Observable<BankRuModel[]> {
    return this.read(BankLists.banks_ru, {}, (data) => unwrapResponse<BankRuDto>(data).map((dto) => new BankRuModel(dto)));
  }

  /** The logo of the bank with this BIC: a PNG as Base64 text. Empty without a logo or after a failure, as no form depends on it. */
  getBankLogo(bik: string): Observable<string> {
    return this.read(BankLists.bank_logo, { bik }, (data) => (data as { logo?: string } | null)?.logo ?? '').pipe(catchError(() => of('')));
  }

  /** The first calendar in the list is that of the area. */
  getNonWorkingDays({ areaCode }: { areaCode: string } = { areaCode: headOfficeArea }): Observable<WorkingDayCalendar[]> {
    return this.getCalendars(BankLists.non_working_days, { area_code: areaCode });
  }

  /** The calendar of the office that keeps an account (`OperDepCode`). */
  getOfficeNotWorkingDays(operDepCode: string): Observable<WorkingDayCalendar[]> {
    return this.getCalendars(BankLists.office_non_working_days, { oper_dep_code: operDepCode });
  }

  /** Null when the bank has no such details. */
  getInternationalDetails(): Observable<BankInternationalDetails | null> {
    return this.read(bankDetailsList, {}, (data) => data as BankInternationalDetails).pipe(catchError(() => of(null)));
  }

  private getCalendars(name: BankLists, params: Record<string, string>): Observable<WorkingDayCalendar[]> {
    return this.read(name, params, (data) => unwrapResponse<WorkingDayCalendarDto>(data).map((dto) => new WorkingDayCalendar(dto)));
  }

  private getList<T>(name: BankLists, params: Record<string, string | undefined>): Observable<T[]> {
    return this.read(name, params, (data) => unwrapResponse<T>(data));
  }

  private read<T>(service: string, params: Record<string, string | undefined>, toResult: (data: unknown) => T): Observable<T> {
    const { DictionaryBasePath } = DictionaryModuleOptions.Instance.EndPoints;
    const key = [service, ...Object.values(params).filter(Boolean)].join('_');
    return this._data.runCached({ type: CacheTypes.Public, key }, () =>
      this._request
        .getLocked(DictionaryBasePath, { params: { service, ...params } })
        .pipe(map((response) => toResult(readAnswer<unknown>(response)))),
    );
  }
}
