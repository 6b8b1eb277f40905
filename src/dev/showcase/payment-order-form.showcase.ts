import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NEVER } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { BankService } from 'corvane/contragent/bank.service';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { TransferPaymentOrderFormManagerService } from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { TransferPaymentRubOrderFormComponent } from 'src/app.mobile/custom.module/payment-order/form/transfer-payment-rub-order-form.component';
import { ThirdPartyFieldsComponent } from 'src/app.mobile/custom.module/payment-order/third-party/third-party-fields.component';
import { DevStateComponent } from '../dev-state.component';

const longName = 'ОБЩЕСТВО С ОГРАНИЧЕННОЙ ОТВЕТСТВЕННОСТЬЮ «СЕВЕРО-ЗАПАДНАЯ ПРОИЗВОДСТВЕННО-КОММЕРЧЕСКАЯ КОМПАНИЯ «ГОРИЗОНТ»';

const banks = [
  new BankRuModel({ bik: '044525417', name: 'АО «Меридиан Банк»', place: 'г. Москва' }),
  new BankRuModel({ bik: '040349572', name: 'АО «Кубань Инвест Банк»', place: 'г. Краснодар', uercode: '1' }),
];

const contragents = [
  new ContragentModel({
    id: 1,
    fullname: longName,
    inn: '7707083893',
    kpp: '773601001',
    corrType: ContragentTypes.UL,
    accList: [{ id: 1, accNumber: '40702810900000012345', bankBik: '044525417' }],
  }),
];

const ndsTypes = [
  new DictionaryNdsTypeModel({ id: 1, uniqueCode: '20', caption: 'Без НДС', ndsRate: '0', ndsTemplate: 'Без НДС' }),
  new DictionaryNdsTypeModel({
    id: 2,
    uniqueCode: '50',
    caption: '20% в сумме',
    ndsRate: '20',
    ndsInAmount: true,
    ndsTemplate: 'В т.ч. НДС 20% - {NDS}',
  }),
];

function createForm(corrType: ContragentTypes, order?: Partial<DocumentPaymentOrderModel>): TransferPaymentOrderViewModel {
  const form = new TransferPaymentOrderViewModel();
  const accounts = [
    new AccountModel({ id: '1', number: '40702810500000001234', currency: 'RUB', balance: '1250000.50', title: 'Расчётный счёт' } as never),
    new AccountModel({ id: '2', number: '40702810500000005678', currency: 'RUB', balance: '300.00', title: 'Для налогов' } as never),
  ];
  form.initialize(accounts, { corrType, contragents, banks, ndsTypes });
  if (order) form.fromModel(Object.assign(new DocumentPaymentOrderModel(), order), false, true);
  return form;
}

function createTaxForm(): TransferPaymentOrderViewModel {
  const form = createForm(ContragentTypes.NALOG);
  form.ContragentRequisites.setFormValue('Stat', '01');
  form.setFormValue('ThirdPartyPayee', longName);
  form.setFormValue('ThirdPartyEnabled', true);
  return form;
}

@Component({
  selector: 'payment-order-form-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DevStateComponent, KwFormGroupMobileComponent, ThirdPartyFieldsComponent, TransferPaymentRubOrderFormComponent],
  providers: [
    { provide: BankService, useValue: { getBankLogo: () => NEVER } },
    { provide: ContragentService, useValue: { checkContragentBIKInFilials: () => NEVER } },
    { provide: IModalService, useValue: {} },
    { provide: ProductService, useValue: { getDeveloperSettlementAccountContracts: () => NEVER, getCredits: () => NEVER } },
    { provide: TransferPaymentOrderFormManagerService, useValue: { getComissionDescription: () => NEVER } },
  ],
  template: `
    <dev-state name="Компании"><transfer-payment-rub-order-form [Model]="toCompany" /></dev-state>
    <dev-state name="Человеку"><transfer-payment-rub-order-form [Model]="toPerson" /></dev-state>
    <dev-state name="Налог за третье лицо">
      <kw-form-group><third-party-fields [Model]="forAnother" /></kw-form-group>
    </dev-state>
  `,
})
export class PaymentOrderFormShowcaseComponent {
  protected readonly toCompany = createForm(ContragentTypes.UL);
  protected readonly toPerson = createForm(ContragentTypes.FL);
  protected readonly forAnother = createTaxForm();
}
