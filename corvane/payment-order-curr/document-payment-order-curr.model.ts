/*
 * Carries a foreign currency payment between the server's DTO and the code that edits, imports or
 * shows it. Two tables pair the model's fields with those of the DTO: reading treats plain values
 * and flags apart, while writing merges both tables into one. The amount to debit, the taken
 * charges and the contract lines need conversion, so they bypass the tables. In both directions
 * the base class does its part first, and this class adds to it or overrides it.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { maskContractNumber } from 'corvane/currency-control/contract-number';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { readFields, readFlags, WireFields, writeFields } from 'corvane/document/models/wire-fields';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { PaymentOrderCurrDto, TakenChargeDto } from './payment-order-curr.dto';
import { UniqueContractNumberModel } from './unique-contract-number.model';

type Fields = WireFields<DocumentPaymentOrderCurrModel, PaymentOrderCurrDto>;

/**
 * Keys are fields of the model, values are fields of the DTO. Mostly just the first letter
 * differs, but `FullName` travels as `payerName`. A new plain field needs an entry here to be both
 * read and written.
 */
const plainFields: Fields = {
  Inn: 'inn',
  FullName: 'payerName',
  PayerAddress: 'payerAddress',
  PayerPlace: 'payerPlace',
  CurrCodeIso: 'currCodeIso',
  CorrFullname: 'corrFullname',
  CorrAccNumber: 'corrAccNumber',
  CorrBankSwift: 'corrBankSwift',
  CorrBankName: 'corrBankName',
  CorrAddress: 'corrAddress',
  CorrPlace: 'corrPlace',
  CorrCountryCode: 'corrCountryCode',
  IntermediaryBankSwift: 'intermediaryBankSwift',
  Description: 'description',
  AdditionalInfo: 'additionalInfo',
  ChargesType: 'chargesType',
  ChargesAccId: 'chargesAccId',
  ChargesConvAccId: 'chargesConvAccId',
  NotifyReceiverPhone: 'notifyReceiverPhone',
  NotifyReceiverEmail: 'notifyReceiverEmail',
};

/**
 * Kept apart from the plain fields because `fromDto` reads them with `readFlags`; `toDto` writes
 * them together with the others.
 */
const flags: Fields = {
  IsSelf: 'isSelf',
  IsOurBank: 'isOurBank',
  IsDraft: 'isDraft',
  IsMultiCurr: 'isMultiCurr',
  NotifyReceiverEnabled: 'notifyReceiverEnabled',
};

/** The codes of foreign banks for who pays the charges, in words. */
const chargesTexts = new Map([
  ['OUR', 'Все комиссии платит отправитель'],
  ['SHA', 'Каждый платит комиссию своего банка'],
  ['BEN', 'Все комиссии платит получатель'],
  ['OUR_G', 'Отправитель, с гарантией полной суммы'],
]);

/** A payment in a foreign currency, abroad or to another client of this bank. All its texts are in Latin letters. */
export class DocumentPaymentOrderCurrModel extends DocumentTransferBaseModel {
  /** The payer's data for foreign banks. */
  Inn?: string;
  FullName?: string;
  PayerAddress?: string;
  PayerPlace?: string;
  CurrCodeIso?: string;

  CorrFullname?: string;
  CorrBankSwift?: string;
  CorrBankName?: string;
  CorrAddress?: string;
  CorrPlace?: string;
  /** The country's code in the dictionary. */
  CorrCountryCode?: string;
  IntermediaryBankSwift?: string;
  /** The company transfers money to its own account. */
  IsSelf = false;
  /** The payee is a client of this bank. */
  IsOurBank = false;

  /** The amount that leaves the account; undefined when the payment is in another currency than the account (`IsMultiCurr`). */
  PayAmount?: number;
  IsMultiCurr = false;
  Description?: string;
  AdditionalInfo?: string;
  ChargesType?: string;
  ChargesAccId?: DocumentId;
  ChargesConvAccId?: DocumentId;
  /** The fees that the bank has taken for the payment. */
  TakenCharges: { amount: number; currencyISO?: string }[] = [];
  /**
   * May be empty. The details show just the first contract, but `toDto` sends them all.
   */
  UniqueContractNumbers: UniqueContractNumberModel[] = [];
  IsDraft = false;
  NotifyReceiverEnabled = false;
  NotifyReceiverPhone?: string;
  NotifyReceiverEmail?: string;

  constructor() {
    super(DocumentModules.rozuvoz_curr, DocumentTypes.doc_platpor_curr);
    // Set after `super`, so this list replaces whatever the base constructor may have put there.
    this.offActions = [DocumentActions.create_template];
  }

  /** The payee, for lists and details. */
  get Contragent(): { Fullname?: string } {
    return { Fullname: this.CorrFullname };
  }

  /** Who pays the banks' charges, in words. */
  get ChargesText(): string | undefined {
    // A code without a text is shown as it is: `OUR` gives its sentence, an unknown `XYZ` stays
    // `XYZ`, and a missing type stays undefined.
    return chargesTexts.get(this.ChargesType ?? '') ?? this.ChargesType;
  }

  /**
   * Takes over the INN alone; the payer's name and address for foreign banks come from elsewhere
   * and stay untouched.
   */
  override fromDtoOrganization({ INN }: { INN?: string }): void {
    this.Inn = INN;
  }

  override fromDto(dto: PaymentOrderCurrDto): void {
    super.fromDto(dto);
    readFields(this, plainFields, dto);
    readFlags(this, flags, dto);
    // Without `payAmount` the debit equals the payment's amount. `Amount` isn't set in this class,
    // so this line has to come after `super.fromDto`.
    this.PayAmount = dto.payAmount === undefined ? this.Amount : parseNumber(dto.payAmount);
    const charges = assertArray<TakenChargeDto>(dto.takenCharges);
    // The result has the shape that a detail row accepts as its value, so `createDetailsTable` can
    // pass a charge on whole.
    this.TakenCharges = charges.map(({ amount, currCodeIso }) => ({ amount: parseNumber(amount), currencyISO: currCodeIso }));
    // The fallback keeps this an array, which `toDto` and `createDetailsTable` rely on when they
    // map and destructure it.
    this.UniqueContractNumbers = UniqueContractNumberModel.prepareData(dto.uniqueContractNumberList) ?? [];
  }

  override toDto(noDocType = false): PaymentOrderCurrDto {
    // Works on the model's own contract lines and returns nothing that is used here, so it has to
    // run before the lines are turned into DTOs below.
    UniqueContractNumberModel.shareAmount(this.UniqueContractNumbers, this.CurrCodeIso, this.Amount);
    // For equal keys the later entry wins, so the values listed last override those from the base
    // class and the tables.
    return {
      ...super.toDto(noDocType),
      ...writeFields(this, { ...plainFields, ...flags }),
      docNumber: this.DocNumber,
      payAmount: this.PayAmount,
      uniqueContractNumberList: this.UniqueContractNumbers.map((contract) => contract.toDto()),
    };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // Undefined for an empty list, hence the optional access below. The contract's row prefers the
    // masked unique number and falls back to the plain contract number when the mask gives
    // nothing.
    const [contract] = this.UniqueContractNumbers;
    return super.createDetailsTable([
      ['Город', this.CorrPlace],
      ['Улица, дом', this.CorrAddress],
      ['Банк получателя', this.CorrBankName],
      ['Банк-посредник', this.IntermediaryBankSwift],
      ['Код валютной операции', contract?.OperCode],
      ['Контракт', maskContractNumber(contract?.UniqueContractNumber) || contract?.ContractNum],
      ['Комиссия', this.ChargesText],
      ...this.TakenCharges.map((charge): DetailRow => ['Списана комиссия', charge]),
      ['Дополнительная информация', this.AdditionalInfo],
    ]);
  }
}
