/*
 * Renders the rouble transfer form in several typical situations, using made-up data and no real
 * services. Each situation has a view model built by createForm, which loads accounts and
 * reference lists and can then apply a stored order; the more specific builders adjust its result.
 * The component creates the models as fields and passes them to the forms, while its own providers
 * answer the service calls those forms make. Sample records refer to each other by BIK, account
 * number and dictionary key, so change such values together.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { NEVER, of } from 'rxjs';

import { BankRuModel } from 'corvane/contragent/bank-ru.model';
import { BankService } from 'corvane/contragent/bank.service';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DictionaryNdsTypeModel } from 'corvane/dictionary/dictionary-nds-type.model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { BankruptPaymentType } from 'corvane/payment-order/bankrupt-payment-type.enum';
import { DocumentPaymentOrderModel } from 'corvane/payment-order/document-payment-order.model';
import { TransferPaymentOrderViewModel } from 'corvane/payment-order/form/transfer-payment-order.view-model';
import { TransferPaymentOrderFormManagerService } from 'corvane/payment-order/transfer-payment-order-form-manager.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { DeveloperContractDto } from 'corvane/products/core/product-details-requests';
import { ProductService } from 'corvane/products/core/product.service';
import { TransferPaymentRubOrderFormComponent } from 'src/app.mobile/custom.module/payment-order/form/transfer-payment-rub-order-form.component';
import { ThirdPartyFieldsComponent } from 'src/app.mobile/custom.module/payment-order/third-party/third-party-fields.component';
import { DevStateComponent } from '../dev-state.component';

/**
 * Deliberately long, to show how the layout handles it; reused for the contragent, the third-party
 * payee and the developer contract.
 */
const longName = 'ОБЩЕСТВО С ОГРАНИЧЕННОЙ ОТВЕТСТВЕННОСТЬЮ «СЕВЕРО-ЗАПАДНАЯ ПРОИЗВОДСТВЕННО-КОММЕРЧЕСКАЯ КОМПАНИЯ «ГОРИЗОНТ»';

/**
 * The first BIK is the one the contragent's account refers to through bankBik.
 */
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

/**
 * The two entries cover a zero rate and a 20% rate already included in the amount. {NDS} in the
 * second template marks the place for the tax sum.
 */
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

/**
 * Builds a ready form for one type of counterparty. Accounts are created anew on each call,
 * whereas contragents, banks and ndsTypes are the same module-level arrays for every form. Call it
 * only once the module has finished loading: it reads developerAccount, a const declared further
 * down, and an earlier call would throw a ReferenceError.
 */
function createForm(corrType: ContragentTypes, order?: Partial<DocumentPaymentOrderModel>): TransferPaymentOrderViewModel {
  const form = new TransferPaymentOrderViewModel();
  // The cast to never lets these short literals through the constructor's parameter type, so the
  // compiler will not report a missing or misspelt field here.
  const accounts = [
    new AccountModel({ id: '1', number: '40702810500000001234', currency: 'RUB', balance: '1250000.50', title: 'Расчётный счёт' } as never),
    new AccountModel({ id: '2', number: '40702810500000005678', currency: 'RUB', balance: '300.00', title: 'Для налогов' } as never),
    new AccountModel({ id: '3', number: developerAccount, currency: 'RUB', balance: '9000000.00', title: 'Счёт застройщика' } as never),
  ];
  form.initialize(accounts, { corrType, contragents, banks, ndsTypes });
  // Runs after initialize, so the accounts and lists are in place when the order is read.
  // Assigning onto a new model keeps a real class instance and replaces just the given fields.
  if (order) form.fromModel(Object.assign(new DocumentPaymentOrderModel(), order), false, true);
  return form;
}

/**
 * Starts from a blank tax form and fills in the third-party part. Stat belongs to the nested
 * requisites model, while the ThirdParty fields are set on the form itself.
 */
function createTaxForm(): TransferPaymentOrderViewModel {
  const form = createForm(ContragentTypes.NALOG);
  form.ContragentRequisites.setFormValue('Stat', '01');
  form.setFormValue('ThirdPartyPayee', longName);
  form.setFormValue('ThirdPartyEnabled', true);
  return form;
}

/** A copy of a payment that the company made during its bankruptcy. */
function createBankruptForm(): TransferPaymentOrderViewModel {
  // Passing an order makes createForm go through fromModel, so the payment type arrives the way a
  // stored document's would.
  const form = createForm(ContragentTypes.UL, { bankruptPaymentType: BankruptPaymentType.current });
  form.Bankrupt.setInformation({
    paymentForBankruptDicElement: [
      {
        absRef: '1',
        bankruptPayment: BankruptPaymentType.current,
        detailShort: 'Аренда',
        detailFull: 'Аренда за период',
        paymentUrgent: '5',
      },
    ],
  });
  // '1' is the absRef of the single dictionary entry loaded just above, so the entry exists before
  // it is selected.
  form.setFormValue('CurrentBankruptPaymentDescription', '1');
  return form;
}

/**
 * Shared by createForm, which gives the third account this number, and createDeveloperForm, which
 * looks that account up again.
 */
const developerAccount = '40702810500000300012';
/**
 * Served to the form by the ProductService substitute in the component's providers.
 */
const developerContracts: DeveloperContractDto[] = [
  {
    id: '1',
    contractNumber: 'П-17',
    contractDate: '2026-03-02',
    corrFullname: longName,
    funds: [{ code: '01', description: 'Строительные материалы' }],
  },
];

function createDeveloperForm(): TransferPaymentOrderViewModel {
  const form = createForm(ContragentTypes.UL);
  // AccId takes the product object from the form's own list, not the number. If no account had
  // this number, find would return undefined and the field would be set to that.
  form.setFormValue(
    'AccId',
    form.SrcProducts.find(({ Number }) => Number === developerAccount),
  );
  return form;
}

/**
 * Providers declared here apply to this component and the forms inside it. NEVER neither emits,
 * completes nor fails, so whatever waits for a logo, a branch check, credits or a commission text
 * keeps waiting. The contracts come from of(), which emits at once on subscription. IModalService
 * is an empty object, enough to satisfy injection.
 */
@Component({
  selector: 'payment-order-form-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DevStateComponent, KwFormGroupMobileComponent, ThirdPartyFieldsComponent, TransferPaymentRubOrderFormComponent],
  providers: [
    { provide: BankService, useValue: { getBankLogo: () => NEVER } },
    { provide: ContragentService, useValue: { checkContragentBIKInFilials: () => NEVER } },
    { provide: IModalService, useValue: {} },
    {
      provide: ProductService,
      useValue: { getDeveloperSettlementAccountContracts: () => of(developerContracts), getCredits: () => NEVER },
    },
    { provide: TransferPaymentOrderFormManagerService, useValue: { getComissionDescription: () => NEVER } },
  ],
  template: `
    <dev-state name="Компании"><transfer-payment-rub-order-form [Model]="toCompany" /></dev-state>
    <dev-state name="Человеку"><transfer-payment-rub-order-form [Model]="toPerson" /></dev-state>
    <dev-state name="Со счёта застройщика"><transfer-payment-rub-order-form [Model]="ofDeveloper" /></dev-state>
    <dev-state name="В банкротстве"><transfer-payment-rub-order-form [Model]="inBankruptcy" /></dev-state>
    <dev-state name="Налог за третье лицо">
      <kw-form-group><third-party-fields [Model]="forAnother" /></kw-form-group>
    </dev-state>
  `,
})
export class PaymentOrderFormShowcaseComponent {
  /**
   * Each field has its own view model, so typing in one form leaves the values of the others
   * alone.
   */
  protected readonly toCompany = createForm(ContragentTypes.UL);
  protected readonly toPerson = createForm(ContragentTypes.FL);
  protected readonly ofDeveloper = createDeveloperForm();
  protected readonly inBankruptcy = createBankruptForm();
  /**
   * Goes to the third-party block alone, inside a form group, rather than to the whole transfer
   * form.
   */
  protected readonly forAnother = createTaxForm();
}
