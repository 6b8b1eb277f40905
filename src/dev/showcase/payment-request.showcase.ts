/*
 * Shows the payment request form twice, once blank and once filled from a stored request. Both
 * view models come from createForm, which supplies one account and small reference lists; only the
 * second call also passes a request, which is read in after the lists are loaded.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { DocumentPaymentReqModel } from 'corvane/payment-order/request/document-payment-req.model';
import { PayConditions } from 'corvane/payment-order/request/pay-conditions.enum';
import { PaymentRequestViewModel } from 'corvane/payment-order/request/payment-request.view-model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { PaymentRequestFormComponent } from 'src/app.mobile/custom.module/payment-order/request/payment-request-form.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * The figures agree with each other: 20% tax included in 1200 is 1200 × 20 / 120 = 200, as the
 * description says. NdsTypeId and CorrBankBik match entries in the lists inside createForm, but
 * the counterparty's name and INN differ from the one listed there. Because this is a variable and
 * not an inline literal, the compiler will not flag an extra or misspelt key when it is passed on.
 */
const request = {
  Amount: 1200,
  Description: 'Поставка по договору № 7 В т.ч. НДС 20% - 200.00 р.',
  NdsTypeId: 2,
  CorrFullname: 'ООО «Новая земля»',
  CorrInn: '7736050003',
  CorrKpp: '773601001',
  CorrBankBik: '044525417',
  PayCondition: PayConditions.withAcceptance,
  AcceptTerm: '5',
};

/**
 * Without an argument the form stays as initialize leaves it. The priority options run from '1' to
 * '5', each serving as both value and label.
 */
function createForm(stored?: Partial<DocumentPaymentReqModel>): PaymentRequestViewModel {
  const form = new PaymentRequestViewModel();
  form.initialize(
    [new AccountModel({ id: '1', number: '40702810500000001234', currency: 'RUB', balance: '300.00', title: 'Расчётный счёт' } as never)],
    {
      priority: ['1', '2', '3', '4', '5'].map((order) => new SelectItemModel(order, order)),
      banks: [new BankRuModel({ bik: '044525417', name: 'АО «Меридиан Банк»', place: 'г. Москва' })],
      contragents: [
        new ContragentModel({
          id: 1,
          fullname: 'ООО «Заря»',
          inn: '7707083893',
          kpp: '773601001',
          corrType: ContragentTypes.UL,
          accList: [{ id: 1, accNumber: '40702810900000012345', bankBik: '044525417' }],
        }),
      ],
      ndsType: [
        new DictionaryNdsTypeModel({ id: 1, caption: 'Без НДС', ndsRate: '0', ndsTemplate: 'Без НДС' }),
        new DictionaryNdsTypeModel({
          id: 2,
          caption: '20% в сумме',
          ndsRate: '20',
          ndsInAmount: true,
          ndsTemplate: 'В т.ч. НДС 20% - {NDS}',
        }),
      ],
    },
  );
  // Copying onto a new model keeps the class's own defaults for fields the sample does not
  // mention.
  if (stored) form.fromModel(Object.assign(new DocumentPaymentReqModel(), stored), true, true);
  return form;
}

@Component({
  selector: 'payment-request-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DevStateComponent, PaymentRequestFormComponent],
  template: `
    <dev-state name="Новое требование"><payment-request-form [Model]="empty" /></dev-state>
    <dev-state name="С акцептом"><payment-request-form [Model]="filled" /></dev-state>
  `,
})
export class PaymentRequestShowcaseComponent {
  /**
   * No stored request, so fromModel is skipped.
   */
  protected readonly empty = createForm();
  protected readonly filled = createForm(request);
}
