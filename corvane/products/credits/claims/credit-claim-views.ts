/*
 * Shows the details of four kinds of credit claim. The early repayment binds its claim's fields
 * directly in the template. The other three extend `ClaimView` and return caption and value pairs
 * from `describe`, which their templates pass on to `claim-rows` through the inherited `rows`.
 * Each of them places its own rows around those from the claim's own `describe`, so the order of
 * the array decides the order of the details.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditEarlyRepaymentOrderModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-order.model';
import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { CreditExpressCreateOrderModel } from '../express/credit-express-create-order.model';
import { CreditCreateOrderModel } from '../programs/credit-create-order.model';
import { CreditTrancheOrderModel } from '../tranche/credit-tranche-order.model';

/** The details of a claim for early repayment. */
@Component({
  selector: 'app-credit-early-repayment',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, TranslatePipe],
  template: `
    <app-key-value key="Тип погашения" [value]="claim.repaymentTypeStr | translate" />
    <app-key-value key="Номер договора" [value]="claim.creditDocNumber" />
    @if (claim.amount) {
      <app-key-value key="Сумма" [value]="claim.amount" [currency]="claim.CurrCodeIso" />
    }
    <app-key-value key="Дата погашения" [value]="claim.repaymentDateStr" />
    <app-key-value key="Счет списания" [value]="claim.parsedAccountNumber" />
  `,
})
export class CreditEarlyRepaymentComponent {
  /**
   * The row with the sum depends on a truthy `claim.amount`: with 0 or no amount, the template
   * binds four values instead of five.
   */
  @Input({ required: true }) claim!: CreditEarlyRepaymentOrderModel;
}

/** The details of a claim for a tranche of a credit line. */
@Component({
  selector: 'app-credit-tranche',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class ClaimCreditTrancheComponent extends ClaimView<CreditTrancheOrderModel> {
  /**
   * The value for the documents is an object with the claim's id, not a text. Without an `Id`, the
   * `&&` passes the empty value on instead of building an object around it.
   */
  protected describe(claim: CreditTrancheOrderModel): DetailRow[] {
    return [
      ['Дата создания', formatDateTostring(claim.DocDate)],
      ['Сумма', amountToPrintable(claim.Amount, claim.CurrCodeIso)],
      ...claim.describe(),
      ['Приложенные документы', claim.Id && { filesByDocumentId: claim.Id }],
    ];
  }
}

/**
 * The details of a credit claim, reduced to the sum and the claim's own rows, without a date or
 * documents.
 */
@Component({
  selector: 'app-credit-request-lite',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class CreditRequestLiteComponent extends ClaimView<CreditCreateOrderModel> {
  protected describe(claim: CreditCreateOrderModel): DetailRow[] {
    return [describeSum(claim), ...claim.describe()];
  }
}

/** The details of a claim for an express credit, including the attached documents. */
@Component({
  selector: 'app-credit-req-express',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class CreditReqExpressComponent extends ClaimView<CreditExpressCreateOrderModel> {
  protected describe(claim: CreditExpressCreateOrderModel): DetailRow[] {
    // Without a `DocDate`, the row keeps its place but gets the empty value, and
    // `formatDateTostring` isn't called.
    return [
      describeSum(claim),
      ...claim.describe(),
      ['Дата заявки', claim.DocDate && formatDateTostring(claim.DocDate)],
      ['Приложенные документы', claim.Id && { filesByDocumentId: claim.Id }],
    ];
  }
}

/** A claim of this type may also only send documents for an earlier claim. It then has no amount. */
function describeSum({ Amount, CurrCodeIso }: CreditCreateOrderModel): DetailRow {
  // An `Amount` of 0 counts as absent too and gives `['Сумма', undefined]`, while 5000 goes
  // through `amountToPrintable` with the claim's currency. A row is returned in both cases, so the
  // callers can put it into their arrays without a check.
  return ['Сумма', Amount ? amountToPrintable(Amount, CurrCodeIso) : undefined];
}
