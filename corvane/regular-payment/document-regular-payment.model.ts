/*
 * Models two claims, one that starts a regular payment and one that ends it, and converts them to
 * and from the bank's format. `fromDto` normalizes the incoming values and then builds the rows
 * for display; `toDto` writes the fields back and leaves out optional ones without a value. The
 * table methods share one convention: a row with an empty body is dropped, unless the caller gives
 * a text to show instead. The closing claim wraps a full copy of the contract and delegates the
 * payment fields to it.
 */
import { ContragentRequisitesModel } from 'corvane/contragent/contragent-requisites.model';
import { dateToTimeString, formatDateString, formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { toMonthInText } from 'corvane/shared/pipes/month-in-text.pipe';
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { DetailBody, DetailMoney, OfferPurchaseDetailViewModel as Row } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { RegularPaymentDto } from './regular-payment.dto';
import { DayOfWeek, DayOfWeekDescription, Periodicity, RegularPaymentType, RegularPaymentTypeDescription } from './regular-payment.enums';

/** Actions that the bank allows for every claim, but that this one doesn't support. */
const offActions = [DocumentActions.update, DocumentActions.print, DocumentActions.create_transfer, DocumentActions.cancel];
/**
 * The default currency of a claim, as `fromDto` doesn't read one.
 */
const ruble = 'RUB';

/** `required` fields are always sent to the bank, `optional` ones only when they are filled in. */
const required = [
  'payerAccount',
  'receiver',
  'receiverInn',
  'receiverKpp',
  'receiverBankBik',
  'receiverBankName',
  'receiverAccount',
] as const;
const optional = ['receiverBankCorrAccount', 'amount', 'percent', 'periodWeek', 'periodMonth', 'payTime', 'groundCode'] as const;

/** "25 декабря 2026, 10:30" */
export function formatPaymentTime(time?: Date | null): string {
  return time ? `${toMonthInText(formatDateString(time, false, true))}, ${dateToTimeString(time)}` : '';
}

/** The claim for a regular payment. Fields have the bank's own names, as in its contracts. */
export class DocumentRegularPaymentModel extends DocumentBaseModel {
  /**
   * The names of this and the following fields must match the two lists above, because `fromDto`
   * and `toDto` copy them by name.
   */
  payerAccount?: string;
  receiver?: string;
  receiverInn?: string;
  receiverKpp?: string;
  receiverBankBik?: string;
  receiverBankName?: string;
  receiverAccount?: string;
  receiverBankCorrAccount?: string;
  amountType?: RegularPaymentType;
  payPeriod?: Periodicity;
  ground?: string;
  amount?: number;
  percent?: number;
  periodWeek?: DayOfWeek;
  periodMonth?: string;
  payTime?: string;
  groundCode?: string;
  ndsTypeId?: number | string;
  regPayId?: number | string;
  /**
   * Read from the bank for display, but not among the fields that `toDto` adds.
   */
  firstPayment?: Date | null;
  CorrAccCurrIso = ruble;
  /**
   * A snapshot made at the end of `fromDto`. Later changes to the fields don't show until it is
   * built again.
   */
  detailsTable: Row[] = [];

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.regular_payment_on);
    this.Title = 'Заявление на подключение регулярного платежа';
    this.offActions = offActions;
  }

  /** The meaning of the sum depends on the kind of payment. */
  get tableAmountLabel(): string {
    // Without a kind of payment the label is also the one for the remaining balance.
    return this.amountType === RegularPaymentType.FIXED_SUM ? 'Сумма перевода' : 'Остаток, который сохранится на счёте';
  }

  /** The id of the contract. */
  get contractId(): DocumentId | undefined {
    // Falls back to the claim's own id only if `regPayId` is null or undefined.
    return this.regPayId ?? this.Id;
  }

  /** The day of the week in words, or the day of the month. */
  get payDay(): string | undefined {
    // The day of the week wins if both are set. With neither, the result is undefined.
    return this.periodWeek ? DayOfWeekDescription[this.periodWeek] : this.periodMonth;
  }

  override fromDto(dto: RegularPaymentDto): void {
    super.fromDto(dto);
    // Empty strings, zeros and nulls all become undefined. The assignment happens even then, so
    // loading a second DTO leaves no old values behind.
    for (const name of [...required, ...optional]) Object.assign(this, { [name]: dto[name] || undefined });
    this.ground = dto.ground;
    this.ndsTypeId = dto.ndsTypeId;
    this.regPayId = dto.regPayId;
    this.firstPayment = parseDate(dto.firstPayment);
    // The kind may arrive as a number or as numeric text, so it is converted before the lookup. A
    // missing value becomes NaN, which is not a known kind, and the field stays undefined.
    this.amountType = Number(dto.amountType) in RegularPaymentTypeDescription ? Number(dto.amountType) : undefined;
    this.payPeriod = this.getPeriodicity(dto.payPeriod);
    // Has to come last, as the rows are made from the fields set above.
    this.detailsTable = this.createPaymentDetailsTable();
  }

  /**
   * Own fields are spread after the base ones and win where names clash. With an amount of 1500
   * and no percentage, the result has `amount` but no `percent` key. An amount of 0 is left out as
   * well, since the filter tests for truthiness.
   */
  override toDto(noDocType?: boolean): RegularPaymentDto {
    const { amountType, ground, ndsTypeId, payPeriod } = this;
    const filled = optional.filter((name) => this[name]).map((name) => [name, this[name]]);
    const always = required.map((name) => [name, this[name]]);
    return { ...super.toDto(noDocType), ...Object.fromEntries([...always, ...filled]), amountType, ground, ndsTypeId, payPeriod };
  }

  /** The rows of the signature's sheet: payee, amount and schedule. */
  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Получатель', this.receiver],
      ...this.describeAmount(),
      ['Периодичность', this.payPeriod],
      ['Дата платежа', this.payDay],
      ['Время перевода', this.payTime],
      ['Первый платёж', formatPaymentTime(this.firstPayment)],
    ]);
  }

  /**
   * Without a first payment the row has an empty text as its body.
   */
  override createSuccessInfo(): Row[] {
    return [new Row('Первый платёж', formatPaymentTime(this.firstPayment))];
  }

  /** A sum, a percentage, or both; the title names the balance that the percentage refers to. */
  describeAmount(): [title: string, body: DetailMoney | string][] {
    const kind = this.amountType && RegularPaymentTypeDescription[this.amountType];
    const rows: [string, DetailMoney | string][] = [];
    // The percentage comes first. With no kind, 10 percent and an amount of 5000, the rows are
    // "Ставка процента" with "10 %", then the balance label with 5000 in the claim's currency.
    if (this.percent) rows.push([kind ?? 'Ставка процента', `${this.percent} %`]);
    if (this.amount) rows.push([this.tableAmountLabel, { amount: this.amount, currencyISO: this.CorrAccCurrIso }]);
    return rows;
  }

  /**
   * `Kpp` is assigned only when filled in, so a payee without one keeps whatever the new model
   * starts with.
   */
  createContragent(): ContragentRequisitesModel {
    const { receiver: Fullname, receiverInn: Inn, receiverKpp: Kpp } = this;
    return Object.assign(new ContragentRequisitesModel(), { Fullname, Inn, ...(Kpp && { Kpp }) });
  }

  /**
   * The final filter removes single rows without a value and also whole nested tables, which
   * `removeEmptyRows` gives an empty body when nothing is left in them.
   */
  createPaymentDetailsTable(): Row[] {
    return [
      new Row('Дата', formatDateTostring(this.DocDate)),
      new Row('Номер договора', this.DocNumber),
      this.createAmountTable(),
      new Row('Счёт списания', this.payerAccount),
      new Row('За что', this.ground),
      this.createRequisitiesTable(),
      this.createPeriodicityTable(),
    ].filter(({ Body }) => Body);
  }

  /**
   * `denyText` stands in for an unknown kind of payment only; a missing amount or percentage adds
   * no row. With no fields set and "нет" passed in, the table has a single row, and with the
   * default text it is empty.
   */
  createAmountTable(denyText = ''): Row {
    const rows = [new Row('Тип автоплатежа', (this.amountType && RegularPaymentTypeDescription[this.amountType]) || denyText)];
    if (this.amount) {
      const money: DetailBody = { amount: this.amount, currencyISO: this.CorrAccCurrIso };
      rows.push(new Row(this.tableAmountLabel, money, DetailTypes.Money));
    }
    if (this.percent) rows.push(new Row('Ставка процента', `${this.percent} %`));
    return this.removeEmptyRows(rows, 'Сумма');
  }

  /**
   * With a `denyText` all seven rows appear, the missing ones showing that text. Without it, a
   * claim with just a name and an INN gives two rows.
   */
  createRequisitiesTable(denyText = ''): Row {
    const values: [string, string | undefined][] = [
      ['Наименование', this.receiver],
      ['ИНН', this.receiverInn],
      ['КПП', this.receiverKpp],
      ['Расчётный счёт', this.receiverAccount],
      ['БИК Банка', this.receiverBankBik],
      ['Название банка', this.receiverBankName],
      ['Корр. счёт банка', this.receiverBankCorrAccount],
    ];
    return this.removeEmptyRows(
      values.map(([title, value]) => new Row(title, value || denyText)),
      'Реквизиты получателя',
    );
  }

  /**
   * Unlike `payDay`, this adds a row for the weekday and another for the day of the month if both
   * are set.
   */
  createPeriodicityTable(denyText = ''): Row {
    const rows = [new Row('Периодичность', this.payPeriod || denyText)];
    if (this.periodWeek) rows.push(new Row('Дата платежа', DayOfWeekDescription[this.periodWeek] ?? denyText));
    if (this.periodMonth) rows.push(new Row('Дата платежа', this.periodMonth));
    if (this.payTime) rows.push(new Row('Время перевода', this.payTime));
    return this.removeEmptyRows(rows, 'Периодичность');
  }

  /**
   * An empty result has '' as its body, not an empty array: an array is truthy and would pass the
   * filter in `createPaymentDetailsTable`.
   */
  removeEmptyRows(rows: Row[], name: string): Row {
    const filled = rows.filter(({ Body }) => Body);
    return filled.length ? new Row(name, filled, DetailTypes.Table) : new Row(name, '');
  }

  /**
   * Accepts only an exact value of the enum. Anything else, including a missing value, gives
   * undefined, so unknown text never reaches the tables.
   */
  getPeriodicity(value?: string): Periodicity | undefined {
    return Object.values(Periodicity).find((known) => known === value);
  }
}

/** The claim that ends a contract. */
export class DocumentRegularPaymentCloseContractModel extends DocumentBaseModel {
  /** The id of the contract. The bank calls the field so. */
  contragentId?: number | string;
  /** The contract to end. The claim keeps a copy, as the bank deletes ended contracts. */
  contract = new DocumentRegularPaymentModel();

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.regular_payment_off);
    this.Title = 'Заявление на отключение регулярного платежа';
  }

  /**
   * One DTO carries both the claim and the contract's fields, so it is read twice.
   */
  override fromDto(dto: RegularPaymentOffDto): void {
    super.fromDto(dto);
    this.contragentId = dto.contragentId;
    this.contract.fromDto(dto);
  }

  override toDto(noDocType?: boolean): RegularPaymentOffDto {
    // The order matters: where both parts write the same field, the claim's value must replace the
    // contract's, and `contragentId` is set last.
    return { ...this.contract.toDto(true), ...super.toDto(noDocType), contragentId: this.contragentId };
  }

  /**
   * The sheet shows the contract's rows, since the claim has no payment details of its own.
   */
  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable(this.contract.getOwnDetails());
  }
}

/**
 * Extends the contract's format, because the closing claim sends the contract's fields along.
 */
export interface RegularPaymentOffDto extends RegularPaymentDto {
  contragentId?: number | string;
}
