/*
 * Copies a currency exchange order into the form and back. Reading depends on order: the kind of
 * deal and the type come first, then the currencies, then the accounts and amounts, because the
 * form reacts to a changed currency by replacing accounts and clearing the rate. Writing takes
 * values from enabled controls, so the form's own choice of needed fields decides what reaches the
 * order. Both directions share one table of names for an account in another bank.
 */
import dayjs from 'dayjs';

import { offerBanks } from 'corvane/contragent/bank-search';
import { unifyRuble } from 'corvane/core/models/money';
import { getBankNow, getBankToday } from 'corvane/core/utils/calendar.utils';
import { Constants } from 'corvane/core/utils/constants';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { CurrencyExchangeDocumentBaseModel } from '../orders/currency-exchange-document-base.model';
import type { CurrencyExchangePrimeFormViewModel } from './currency-exchange-prime-form.view-model';
import { toDealTab } from './deal-types';
import { ExchangeField } from './exchange-fields';

type Order = CurrencyExchangeDocumentBaseModel;

/** The fields for an account in another bank, with the names that they have in the order. */
const otherBankFields = {
  CreditBankBik: 'CorrBankBik',
  NonresidentName: 'CorrFullname',
  CountryCode: 'CorrCountryCode',
  City: 'CorrPlace',
  Street: 'CorrStreet',
  House: 'CorrHouse',
  OperCode: 'OperCode',
  Unk: 'UniqueContractNumber',
  GroundNumber: 'GroundNumber',
  GroundDate: 'GroundDate',
  CommissionType: 'CommissionType',
  Urgenttype: 'Urgenttype',
  CreditCorrAccNumberIntermediary: 'IntermediaryAccNumber',
} satisfies Partial<Record<ExchangeField, keyof Order>>;

/**
 * Names of order fields, not of form fields. Their text is trimmed and put in upper case on
 * writing, so " Berlin " becomes "BERLIN", while a field such as GroundNumber goes out as entered.
 */
const written: (keyof Order)[] = ['CorrFullname', 'CorrPlace', 'CorrStreet', 'CorrHouse', 'IntermediaryAccNumber'];

/** Fills the form from an order, to change or to repeat it. A firm rate isn't taken over: it has expired. */
export function readExchangeOrder(form: CurrencyExchangePrimeFormViewModel, order: Order, editMode: boolean): void {
  // A value missing from the order becomes null and empties the field; false, 0 and an empty text
  // pass unchanged.
  const set = (name: ExchangeField, value: unknown) => form.setFormValue(name, value ?? null, true, false);
  const deal = toDealTab(order.DealType);
  if (editMode) form.takeDealType(deal);
  else form.repeatDeal(deal);
  // Has to precede the currencies, because keepType cuts the currency lists down to those of the
  // stored type and sets CbType itself.
  if (editMode && order.DocType) form.keepType(order.DocType);
  if (form.isOrderCB && order.CbType) set('CbType', order.CbType);
  if (form.isInsurance) {
    set('LifeInsurancePolicyNumber', order.PolicyNumber);
    set('DebitAccId', order.AccId);
    form.getPolicyDate();
  } else readDeal(form, order, set);
  // Follows the currencies, because toggleOtherBank derives Mode from them and readOtherBank then
  // needs IsSell. A missing CreditType counts as the client's own account.
  form.toggleOtherBank(order.CreditType === '1');
  if (form.IsCreditOtherBank) readOtherBank(form, order, set);
  else if (order.CreditAccId) set('CreditAccId', order.CreditAccId);
  // Follows the debited account, because toggleDebitAcc can put that account here too, and the
  // order's own choice has to win.
  if (order.ChargesAccId) set('ChargesAccId', order.ChargesAccId);
  set('NotifyReceiverEnabled', order.NotifyReceiverEnabled);
  set('NotifyReceiverPhone', order.NotifyReceiverPhone);
  set('NotifyReceiverEmail', order.NotifyReceiverEmail);
}

/**
 * Goes through the deal in the order of the form's reactions: _changePair clears the wished rate
 * and a new currency can replace the account, so both are set after the currencies.
 */
function readDeal(form: CurrencyExchangePrimeFormViewModel, order: Order, set: (name: ExchangeField, value: unknown) => void): void {
  set('DebitCurrCode', Constants.BaseCode[unifyRuble(order.DebitAccCurrIso ?? '')]);
  set('CreditCurrCode', Constants.BaseCode[unifyRuble(order.CreditAccCurrIso ?? '')]);
  if (order.AccId) set('DebitAccId', order.AccId);
  // Restores just the amount that was entered. With FixedSide "credit" and 1000 bought for 90000,
  // only 1000 is set; the other side depends on a new rate.
  if (order.FixedSide === 'credit') set('AmountCredit', order.AmountCredit);
  else set('AmountDebit', order.AmountDebit);
  // Dates in the past are left out, as a new order needs a later one.
  const isAhead = (date?: Date) => !!date && dayjs(date).isAfter(getBankToday(), 'day');
  if (form.isOrder) set('PreferredExchangeRate', order.RequestRate);
  // Whole days are compared, so a validity that ends today is dropped and one that ends tomorrow
  // is kept.
  if (form.isOrder && isAhead(order.OrderValidity)) set('OrderValidity', order.OrderValidity);
  if (form.isOrderCB && isAhead(order.RateDate)) set('RateDate', order.RateDate);
}

function readOtherBank(form: CurrencyExchangePrimeFormViewModel, order: Order, set: (name: ExchangeField, value: unknown) => void): void {
  for (const [name, field] of Object.entries(otherBankFields)) set(name as ExchangeField, order[field]);
  // The order has one field for both kinds of number, so the direction decides which control gets
  // it.
  set(form.IsSell ? 'CreditAccNumber' : 'CreditIban', order.CorrAccNumber);
  form.toggleIntermediary(!!order.IntermediaryBankSwift);
  for (const [name, swift] of [
    ['CreditBankSwift', order.CorrBankSwift],
    ['IntermediaryBankSwift', order.IntermediaryBankSwift],
  ] as const) {
    // Without a code the field keeps what it has, unlike the fields of the table above, which are
    // set to null.
    if (!swift) continue;
    // Offers the bank as a search result first, as the field only accepts banks that were found.
    offerBanks(form.ControlsMap[name] as AutocompleteInputFormControlViewModel, [new SelectItemModel(swift, swift)]);
    set(name, swift);
  }
}

/** Only writes what the form shows: fields that aren't needed are left out. */
export function writeExchangeOrder(form: CurrencyExchangePrimeFormViewModel, order: Order): void {
  // Disabled controls give undefined, as do empty ones, so leftovers in hidden fields don't get
  // into the order.
  const read = (name: ExchangeField) => {
    const control = form.getControl(name);
    return control && !control.Disabled ? (control.getValue() ?? undefined) : undefined;
  };
  for (const [name, field] of Object.entries(otherBankFields)) {
    const value = read(name as ExchangeField);
    Object.assign(order, { [field]: written.includes(field) && value ? String(value).trim().toUpperCase() : value });
  }
  const credit = read('CreditAccId');
  const { PrimeActiveTime, PrimeSendTime, RateId } = form.Quote.Term;
  // Undefined values are assigned as well, so they overwrite what an edited order held before.
  // CorrAccNumber takes the number of the client's own account if there is one, otherwise the
  // entered number or IBAN in upper case. FixedSide names the side that was entered, the opposite
  // of the calculated one.
  Object.assign(order, {
    DocDate: form.DocDate ?? getBankNow(),
    DealType: form.DealTypeCodeForMode,
    AccId: read('DebitAccId')?.Id,
    DebitAccCurrIso: form.DebitCurr,
    CreditAccCurrIso: form.CreditCurr,
    AmountDebit: read('AmountDebit'),
    AmountCredit: read('AmountCredit'),
    FixedSide: form.calculateCredit ? 'debit' : 'credit',
    CreditType: read('CreditType'),
    CreditAccId: credit?.Id,
    CorrAccNumber: credit?.Number ?? read(form.IsSell ? 'CreditAccNumber' : 'CreditIban')?.toUpperCase(),
    CorrBankSwift: read('CreditBankSwift'),
    IntermediaryBankSwift: read('IntermediaryBankSwift'),
    ChargesAccId: read('ChargesAccId')?.Id,
    RequestRate: form.rate,
    PrimeRateId: RateId,
    PrimeSendTime,
    PrimeActiveTime,
    OrderValidity: read('OrderValidity'),
    CbType: read('CbType'),
    RateDate: read('RateDate'),
    SettlementDate: form.isOrderCB ? (parseDate(form.DealDate?.SettlementDate) ?? undefined) : undefined,
    PolicyNumber: form.isInsurance ? form.PolicyData?.PolicyNumber : undefined,
    PolicyBuyer: read('LifeInsurancePolicybuyer'),
    NotifyReceiverEnabled: !!read('NotifyReceiverEnabled'),
    NotifyReceiverPhone: read('NotifyReceiverPhone'),
    NotifyReceiverEmail: read('NotifyReceiverEmail'),
  });
}
