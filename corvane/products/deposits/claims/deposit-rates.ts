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

/** At which rate the bank would open the deposit: the claim names its programme alone. Some banks agree on it with each sole proprietor. */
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

/** At which rate the interest is counted anew. It may depend on the day; where the bank names none for today, the deposit's own holds. */
export function findClosingRate(depositNumber: string): Observable<string | undefined> {
  const rates = inject(DepositService).getDepositTermRates(depositNumber);
  return forkJoin([rates, inject(ProductService).getDeposits({ withBlocked: true })]).pipe(
    map(([known, deposits]) => {
      const rate = findRateOfToday(known) ?? deposits.find(({ Number }) => Number === depositNumber)?.RateEarlyTermination;
      return rate === undefined ? undefined : toPercent(rate);
    }),
    // The deposit's own rate may be far above what the bank pays today.
    catchError(() => of('Не удалось узнать')),
  );
}
