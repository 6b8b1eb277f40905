/*
 * Gives the options classes of the features behind the log-in the values that the bank sets for
 * them. A table pairs section names with classes, a type derived from the table says what a bank
 * may write in each section, and a loader per bank fetches the values on demand. The values are
 * set on the classes themselves, not on instances, so they hold for the whole app. The work is
 * asynchronous: a caller has to await the promise before it creates anything that reads these
 * options. The bare import of the Russian locale registers it with dayjs, which couldn't switch to
 * it otherwise.
 */
import dayjs from 'dayjs';
import 'dayjs/locale/ru';

import { AtmModuleOptions } from 'corvane/atm/options/atm-module.options';
import { BannersModuleOptions } from 'corvane/banners/banners.options';
import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { BusinessSecurityModuleOptions } from 'corvane/business-security/business-security-module.options';
import { ContragentModuleOptions } from 'corvane/contragent/options/contragent-module.options';
import { CashOrderModuleOptions } from 'corvane/claims/cash-order/cash-order.options';
import { ElectronicCheckbookModuleOptions } from 'corvane/claims/electronic-checkbook/electronic-checkbook-module.options';
import { EnquiryModuleOptions } from 'corvane/claims/enquiry/enquiry.options';
import { CurrencyExchangeModuleOptions } from 'corvane/currency-exchange/currency-exchange-module.options';
import { CustomSrcOptions } from 'corvane/app/custom-options';
import { DateRangePickerModuleOptions } from 'corvane/app/date-range-picker-module.options';
import { CurrencyControlModuleOptions } from 'corvane/currency-control/options/currency-control-module.options';
import { SharedModuleOptions } from 'corvane/core/forms/scroll-to-control/shared-module.options';
import { DictionaryModuleOptions } from 'corvane/dictionary/dictionary-module.options';
import { DocumentModuleOptions } from 'corvane/document/models/document-module.options';
import { FormControlsModuleOptions } from 'corvane/form-controls/view-models/form-controls-module.options';
import { HistoryModuleOptions } from 'corvane/history/options/history-module.options';
import { InvoicesModuleOptions } from 'corvane/invoices/invoices.options';
import { LumerantModuleOptions } from 'corvane/lumerant/lumerant.options';
import { MailModuleOptions } from 'corvane/mail/mail.options';
import { PaymentOrderCurrOptions } from 'corvane/payment-order-curr/payment-order-curr.options';
import { PaymentOrderFormOptions } from 'corvane/payment-order/form/payment-order-form.options';
import { CardModuleOptions } from 'corvane/products/cards/card-module.options';
import { CreditModuleOptions } from 'corvane/products/credits/credit-module.options';
import { DepositModuleOptions } from 'corvane/products/deposits/deposit-module.options';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import { RegularPaymentModuleOptions } from 'corvane/regular-payment/regular-payment-module.options';
import { SalaryProjectModuleOptions } from 'corvane/salary-project/options/salary-project-module.options';
import { SbpB2bOptions } from 'corvane/sbp-b2b/options/sbp-b2b.options';
import { SigningModuleOptions } from 'corvane/signing/signing-module.options';
import { StatementModuleOptions } from 'corvane/statement/options/statement-module.options';
import { TemplateModuleOptions } from 'corvane/template/template-module.options';
import { EntitledPersonsModuleOptions } from 'corvane/user/entitled-persons/entitled-persons-module.options';
import { bank } from './bank';
import { applyOptions, OptionSet } from './options-table';

/** The options of the features behind the log-in: a new feature adds its class here. */
const classes = {
  atms: AtmModuleOptions,
  banners: BannersModuleOptions,
  beneficiaries: BeneficiaryModuleOptions,
  businessSecurity: BusinessSecurityModuleOptions,
  cards: CardModuleOptions,
  cashOrders: CashOrderModuleOptions,
  contragents: ContragentModuleOptions,
  credits: CreditModuleOptions,
  currencyExchange: CurrencyExchangeModuleOptions,
  currencyControl: CurrencyControlModuleOptions,
  currencyPayments: PaymentOrderCurrOptions,
  custom: CustomSrcOptions,
  dateRanges: DateRangePickerModuleOptions,
  deposits: DepositModuleOptions,
  dictionaries: DictionaryModuleOptions,
  documents: DocumentModuleOptions,
  electronicCheckbook: ElectronicCheckbookModuleOptions,
  enquiries: EnquiryModuleOptions,
  entitledPersons: EntitledPersonsModuleOptions,
  history: HistoryModuleOptions,
  invoices: InvoicesModuleOptions,
  lumerant: LumerantModuleOptions,
  mail: MailModuleOptions,
  paymentOrderForm: PaymentOrderFormOptions,
  products: ProductModuleOptions,
  fasterPayments: SbpB2bOptions,
  fields: FormControlsModuleOptions,
  regularPayments: RegularPaymentModuleOptions,
  salary: SalaryProjectModuleOptions,
  scrolling: SharedModuleOptions,
  signing: SigningModuleOptions,
  statements: StatementModuleOptions,
  templates: TemplateModuleOptions,
};

/**
 * Follows from the table, so a class added there opens a section here without a further edit. Each
 * section takes what its class's setOptions accepts: `cards`, for example, has the parameter type
 * of CardModuleOptions.setOptions. A misspelt section name or a value of the wrong shape in a
 * bank's object literal is thus a compile error.
 */
export type CabinetOptions = OptionSet<typeof classes>;

/**
 * The key type is the literal type of `bank`, so another value of that constant doesn't compile
 * until a loader stands here under the same name. The entries are functions, so listing a bank
 * doesn't load its options.
 */
const optionSets: Record<typeof bank, () => Promise<CabinetOptions>> = {
  // The dynamic import lets the bundler put the set and whatever only it needs into a separate
  // chunk. Repeated calls get the same object, as a module is evaluated once.
  velmora: () => import('./velmora-cabinet.options').then(({ velmoraCabinetOptions }) => velmoraCabinetOptions),
};

/**
 * Must run before the cabinet's first service is created. The options load with the cabinet, so that the sign-in page doesn't wait for
 * them.
 */
export async function initializeCabinetOptions(): Promise<void> {
  // Weeks begin on Monday and months have Russian names, which the screens translate.
  dayjs.locale('ru');
  // The set is awaited before a class is touched: if the chunk can't be loaded, the promise
  // rejects and no class of this table has been given values, though the locale has already
  // changed. applyOptions goes through the table and not through the set, so a section that the
  // bank leaves out, such as `deposits`, still leads to a call of setOptions, with undefined.
  // FormControlsModuleOptions is in the table of the sign-in options, too, and so is called a
  // second time here, as `fields`.
  applyOptions(classes, await optionSets[bank]());
}
