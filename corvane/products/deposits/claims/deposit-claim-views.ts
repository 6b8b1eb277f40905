/*
 * Shows what a deposit claim contains, once for an opening and once for a change of the return
 * account. The opening view fills its fields from the claim at once, then reads the programmes and
 * personal offers and adds what it finds there. The other view reads nothing itself: it only turns
 * the claim into rows, which its template hands to the shared row component.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { forkJoin, map, Observable, Subscription } from 'rxjs';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DepositsService } from '../deposits.service';
import { DepositProgramDto } from '../programs/deposit-program.dto';
import { countUnits } from 'corvane/core/utils/count-units';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { DepositOpeningModel } from './deposit-opening.model';
import { DepositReturnModel } from './deposit-return.model';

/** The details of a claim to open a deposit. A missing name is looked up, but a personal offer can't be found after it has been accepted. */
@Component({
  selector: 'app-request-open-contr',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent],
  template: `
    @if (depositName) {
      <app-key-value key="Депозит" [value]="depositName" />
    }
    <app-key-value key="Сумма депозита" [value]="claim.Amount" [currency]="depositCurrency ?? claim.ProgCurrency" />
    <app-key-value key="Срок депозита" [value]="term" />
    @if (claim.AccNumber) {
      <app-key-value key="Счет списания" [value]="claim.AccNumber" />
    }
    @if (claim.EndAccNumber) {
      <app-key-value key="Счет перечисления по окончанию срока" [value]="claim.EndAccNumber" />
    }
  `,
})
export class RequestOpenContrComponent implements OnDestroy {
  /**
   * Unset until a matching programme is found. Meanwhile, or when there is no match, the template
   * falls back to the claim's own ProgCurrency.
   */
  depositCurrency?: string;
  depositName = '';

  protected term = '';
  private _claim!: DepositOpeningModel;
  private _reading?: Subscription;

  constructor(private readonly _deposits: DepositsService) {}

  @Input({ required: true })
  get claim(): DepositOpeningModel {
    return this._claim;
  }
  /**
   * Runs for each claim assigned, so the fields that come from the claim are ready before the
   * lists arrive.
   */
  set claim(claim: DepositOpeningModel) {
    this._claim = claim;
    this.term = countUnits(claim.ProgValidDay, 'day');
    this.depositName = claim.ProgCaption;
    // Drops the lookup for the previous claim. Otherwise its late answer could put another
    // deposit's currency or name next to this claim.
    this._reading?.unsubscribe();
    this._reading = this._findProgram(claim).subscribe((program) => {
      this.depositCurrency = program?.currIsoCode;
      // Fills in the name only if the claim has none, so the name saved with the claim wins over
      // the one in the list.
      this.depositName ||= program?.caption ?? '';
    });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  /**
   * Gives undefined when neither list has the id. forkJoin waits for both lists to complete, and
   * programmes are searched before offers.
   */
  private _findProgram({ ProgContrId }: DepositOpeningModel): Observable<DepositProgramDto | undefined> {
    // Ids are compared as numbers, so '42' matches 42. An id that isn't numeric becomes NaN, which
    // equals nothing.
    return forkJoin([this._deposits.getDepositProgramList(), this._deposits.getPersonalDeposit()]).pipe(
      map((lists) => lists.flat().find(({ id }) => Number(id) === Number(ProgContrId))),
    );
  }
}

@Component({
  selector: 'app-change-details-return-deposit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class ChangeDetailsReturnDepositComponent extends ClaimView<DepositReturnModel> {
  protected describe({ AccNumber, EndAccNumber }: DepositReturnModel): DetailRow[] {
    return [
      ['Депозитный счёт', AccNumber, 'always'],
      ['Счёт для возврата по окончанию срока', EndAccNumber, 'always'],
    ];
  }
}
