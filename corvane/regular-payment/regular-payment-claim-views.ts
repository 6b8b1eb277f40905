/*
 * Turns two kinds of claim into rows of a label and a value. Both components extend ClaimView and
 * supply describe, and their templates pass the inherited rows on to claim-rows. The first covers
 * whatever a repeating payment may contain, so some values stay undefined for a given claim. The
 * second names the contract that ends and the document that ends it.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { toPercent } from 'corvane/core/utils/number.utils';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { DocumentRegularPaymentCloseContractModel, DocumentRegularPaymentModel } from './document-regular-payment.model';
import { DayOfWeekDescription, RegularPaymentType, RegularPaymentTypeDescription } from './regular-payment.enums';

/** The claim for a payment that repeats itself. */
@Component({
  selector: 'regular-payment-on',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class RegularPaymentOnComponent extends ClaimView<DocumentRegularPaymentModel> {
  /**
   * A missing code is returned as it is. The members of the enum start at 1, so the check doesn't
   * swallow a real one.
   */
  getAmountTypeName(code?: RegularPaymentType): string | undefined {
    return code && RegularPaymentTypeDescription[code];
  }

  protected describe(claim: DocumentRegularPaymentModel): DetailRow[] {
    // The same amount has two meanings: with FIXED_SUM it is the sum to transfer, otherwise the
    // balance that has to remain. The label is the only thing that tells them apart.
    const isSum = claim.amountType === RegularPaymentType.FIXED_SUM;
    // The checks with && keep missing values away from the formatters and the lookup: periodWeek 3
    // gives "Среда", an undefined one stays undefined.
    return [
      ['Тип автоплатежа', this.getAmountTypeName(claim.amountType)],
      [isSum ? 'Сумма перевода' : 'Фиксированный остаток', claim.amount && amountToPrintable(claim.amount, claim.CorrAccCurrIso)],
      ['Периодичность', claim.payPeriod],
      ['День платежа', claim.periodWeek && DayOfWeekDescription[claim.periodWeek]],
      ['Дата платежа', claim.periodMonth],
      ['Ставка процента', claim.percent && toPercent(claim.percent)],
      ['Время перевода', claim.payTime],
      ['Счёт списания', claim.payerAccount],
      ['Получатель', claim.receiver],
      ['ИНН', claim.receiverInn],
      ['Расчётный счёт', claim.receiverAccount],
      ['БИК Банка', claim.receiverBankBik],
      ['Название банка', claim.receiverBankName],
      ['Корр. счёт банка', claim.receiverBankCorrAccount],
      ['За что', claim.ground],
    ];
  }
}

/** The claim that ends a regular payment. */
@Component({
  selector: 'regular-payment-off',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class RegularPaymentOffComponent extends ClaimView<DocumentRegularPaymentCloseContractModel> {
  /**
   * Receiver and purpose come from the contract inside the claim, so that has to be present. The
   * pipe is created by hand because the date is formatted outside a template.
   */
  protected describe({ contract, DocDate, DocNumber }: DocumentRegularPaymentCloseContractModel): DetailRow[] {
    return [
      ['Получатель', contract.receiver],
      ['Назначение платежа', contract.ground],
      ['Дата документа', new DateFormatPipe().transform(DocDate, 'dd MMMM yyyy')],
      ['Номер документа', DocNumber],
    ];
  }
}
