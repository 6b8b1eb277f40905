import { inject } from '@angular/core';
import { catchError, forkJoin, map, Observable, of } from 'rxjs';

import { toPercent } from 'corvane/core/utils/number.utils';
import { ProductService } from 'corvane/products/core/product.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { DepositModuleOptions } from '../deposit-module.options';
import { DepositService } from '../deposit.service';
import { DepositsService } from '../deposits.service';
import { findRateOfToday } from '../models/deposit-term-rate';
import { isSoleProprietor } from '../opening/is-sole-proprietor';
import type { DepositOpeningModel } from './deposit-opening.model';

/** The rate of a new deposit, found by its programme. It may be hidden for sole proprietors, as some banks agree on it individually. */
export function findOpeningRate({ ProgContrId }: DepositOpeningModel): Observable<string | undefined> {
  const deposits = inject(DepositsService);
  const isShown = inject(UserCorporateBaseService)
    .getOrganization()
    .pipe(map((company) => !isSoleProprietor(company) || DepositModuleOptions.Instance.ShowIpRate !== false));
  return forkJoin([deposits.getDepositProgramList(), deposits.getPersonalDeposit(), isShown]).pipe(
    map(([programs, offers, isRateShown]) => {
      const program = [...programs, ...offers].find(({ id }) => String(id) === ProgContrId);
      return program && isRateShown ? toPercent(program.percentValue) : undefined;
    }),
  );
}

/** The rate at which the interest is recalculated after an early closing: the bank's rate for today, or else the one of the deposit. */
export function findClosingRate(depositNumber: string): Observable<string | undefined> {
  const rates = inject(DepositService).getDepositTermRates(depositNumber);
  return forkJoin([rates, inject(ProductService).getDeposits({ withBlocked: true })]).pipe(
    map(([known, deposits]) => {
      const rate = findRateOfToday(known) ?? deposits.find(({ Number }) => Number === depositNumber)?.RateEarlyTermination;
      return rate === undefined ? undefined : toPercent(rate);
    }),
    // Don't show the deposit's rate after a failure: it may be far higher than today's.
    catchError(() => of('Не удалось узнать')),
  );
}
