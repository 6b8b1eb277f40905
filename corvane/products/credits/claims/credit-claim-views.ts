import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditEarlyRepaymentOrderModel } from 'corvane/claims/credit-early-repayment/credit-early-repayment-order.model';
import { ClaimRow } from 'corvane/claims/views/claim-row';
import { ClaimRowsComponent, ClaimView } from 'corvane/claims/views/claim-rows.component';
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { countUnits } from 'corvane/core/utils/count-units';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { HistoryItemFileLinksComponent } from 'corvane/history/components/history-item-file-links.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { CreditExpressCreateOrderModel } from '../express/credit-express-create-order.model';
import { CreditCreateOrderModel } from '../programs/credit-create-order.model';
import { CreditTrancheOrderModel } from '../tranche/credit-tranche-order.model';

const { transform: formatPhoneNumber } = new FormatPhoneNumberPipe();

/** The claim to repay a credit before its time. */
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
  @Input({ required: true }) claim!: CreditEarlyRepaymentOrderModel;
}

/** The claim for money under a credit line. */
@Component({
  selector: 'app-credit-tranche',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DateFormatPipe, HistoryItemFileLinksComponent, KeyValueComponent],
  template: `
    <app-key-value key="Дата создания" [value]="claim.DocDate | dateFormat: 'dd.MM.yyyy'" />
    <app-key-value key="Сумма" [value]="claim.Amount" [currency]="claim.CurrCodeIso" />
    <app-key-value key="Валюта" [value]="claim.CurrCodeIso" />
    <app-key-value key="Срок" [value]="term" />
    <app-key-value key="Счет для зачисления" [value]="claim.AccountNumber" />
    <app-key-value key="Номер договора кредитной линии" [value]="claim.CreditDocNumber" />
    <app-key-value key="Дата договора кредитной линии" [value]="claim.CreditDocDate | dateFormat: 'dd.MM.yyyy'" />
    @if (claim.Id; as id) {
      <app-key-value key="Приложенные документы"><history-item-file-links [documentId]="id" /></app-key-value>
    }
  `,
})
export class ClaimCreditTrancheComponent {
  @Input({ required: true }) claim!: CreditTrancheOrderModel;

  protected get term(): string {
    return countUnits(this.claim.Term, 'day');
  }
}

@Component({
  selector: 'app-credit-request-lite',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class CreditRequestLiteComponent extends ClaimView<CreditCreateOrderModel> {
  protected describe(claim: CreditCreateOrderModel): ClaimRow[] {
    return describeCredit(claim);
  }
}

/** An express credit goes with the company's papers. */
@Component({
  selector: 'app-credit-req-express',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ClaimRowsComponent],
  template: `<claim-rows [rows]="rows" />`,
})
export class CreditReqExpressComponent extends ClaimView<CreditExpressCreateOrderModel> {
  protected describe(claim: CreditExpressCreateOrderModel): ClaimRow[] {
    const { contactPersonEmail, contactPersonFio, contactPersonPhone, creditOfficeName } = claim.more;
    return [
      ...describeCredit(claim),
      ['Срок в месяцах', claim.Term || undefined],
      ['Отделение банка', creditOfficeName],
      ['Контактное лицо', contactPersonFio],
      ['Телефон', contactPersonPhone && formatPhoneNumber(contactPersonPhone)],
      ['Электронная почта', contactPersonEmail],
      ['Дата заявки', claim.DocDate && formatDateTostring(claim.DocDate)],
      ['Приложенные документы', claim.Id ? { filesByDocumentId: claim.Id } : undefined],
    ];
  }
}

/** Papers for a claim come under its type, too, and ask for no money. */
function describeCredit({ Amount, CreditProductName, CurrCodeIso }: CreditCreateOrderModel): ClaimRow[] {
  return [
    ['Сумма', Amount ? amountToPrintable(Amount, CurrCodeIso) : undefined],
    ['Наименование продукта', CreditProductName],
  ];
}
