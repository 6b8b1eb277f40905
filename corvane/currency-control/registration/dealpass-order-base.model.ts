/*
 * Holds what the claims for contracts and for credit agreements share, and converts it from the
 * dto, to the dto and into the rows of the history details. The terms of the contract have
 * different names in each claim, so a subclass maps them to `ContractTermsDto` and passes them
 * through `_readTerms` and `_describeTerms`. Two switches steer the rest: `IsCredit` adds the data
 * on debt and repayments, and `IsOther` reduces the outgoing claim to the number given by the
 * other bank.
 */
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import { Constants } from 'corvane/core/utils/constants';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { maskContractNumber } from '../contract-number';
import { NonResidentDto, NonResidentModel } from './non-resident.model';
import { PaymentReturnDto, PaymentReturnModel } from './payment-return.model';

type Flag = boolean | string;

/** The fields that claims for contracts and for credit agreements have in common. */
export interface DealpassOrderDto extends DocumentBaseDto {
  dpDocType?: number | string;
  employee?: string;
  phone?: string;
  kpp?: string;
  isUrgent?: Flag;
  commissionAccountId?: DocumentId;
  flagSPD?: Flag;
  email?: string;
  psNumber?: string;
  regNumber?: string;
  executeRealName?: string;
  dpNum1?: string;
  dpNum2?: string;
  dpNum3?: string;
  dpNum4?: string;
  dpNum5?: string;
  nonresidentList?: NonResidentDto | NonResidentDto[];
  export?: Flag;
  exportType?: string;
  flagPayReturn?: Flag;
  debetsAmount?: number | string;
  isDirectInvest?: Flag;
  paymentReturnList?: PaymentReturnDto | PaymentReturnDto[];
  ignoreWarnings?: boolean;
}

/** The data of the contract, for which each kind of claim has its own names. */
export interface ContractTermsDto {
  /** A numeric code. */
  currCode?: string;
  date?: string;
  endDate?: string;
  isWithoutNumber?: Flag;
  number?: string;
  isWithoutAmount?: Flag;
  amount?: number | string;
}

/** The claim to register a contract with the bank: for the first time, or after another bank (`IsOther`). */
export abstract class DealpassOrderBaseModel extends DocumentBaseModel {
  /** "0" for a new contract, "1" for one from another bank. */
  DpDocType?: string;
  Employee?: string;
  Phone?: string;
  Kpp?: string;
  IsUrgent = false;
  /**
   * Sent only with an urgent claim or when `FlagSPD` is set, as `toDto` adds it together with
   * those flags.
   */
  CommissionAccountId?: DocumentId;
  /** Whether the bank fills in the certificates of supporting documents. */
  FlagSPD = false;
  Email?: string;
  /** The unique number from the other bank. */
  PsNumber?: string;
  RegNumber?: string;
  ExecuteRealName?: string;
  /**
   * Up to five parts joined with slashes. Stays undefined when the first part is missing.
   */
  DpNum?: string;
  NonResidentList: NonResidentModel[] = [];
  Export = false;
  ExportType?: string;
  FlagPayReturn?: boolean;
  DebetsAmount?: number;
  IsDirectInvest = false;
  PaymentReturnList: PaymentReturnModel[] = [];

  ContractCurrCode?: string;
  Currency?: string;
  ContractDate?: Date | null;
  ContractEndDate?: Date | null;
  /**
   * True means that the contract has no number, the reverse of what the name suggests.
   */
  IsContractNumber = false;
  ContractNumber?: string;
  /**
   * True means that the contract has no amount.
   */
  IsContractAmount = false;
  ContractAmount?: number;

  /**
   * Sets `IsOther` but not `DpDocType`. Code that builds a new claim has to keep the two in step,
   * because `toDto` sends the second and chooses its fields by the first.
   */
  constructor(
    public IsCredit: boolean,
    public IsOther: boolean,
  ) {
    super(DocumentModules.rozuvoz_curr, IsCredit ? DocumentTypes.dealpass_cred_181 : DocumentTypes.dealpass_contr_181);
    // Has to follow `super`: the getter reads `IsCredit`, which is assigned only after the base
    // constructor returns.
    this.Title = `${this._title}${IsOther ? ' на учет из другого банка.' : ' на учет.'}`;
  }

  private get _title(): string {
    return `Заявление на постановку ${this.IsCredit ? 'кредитного договора' : 'контракта'}`; // untranslated
  }

  override fromDto(data: DealpassOrderDto): void {
    this.DpDocType = String(data.dpDocType ?? '');
    // The dto overrides the value given to the constructor. Both 1 and "1" become "1" and mean
    // another bank; a missing type gives false.
    this.IsOther = this.DpDocType === '1';
    this.Title = `${this._title} на учет`;
    super.fromDto(data);
    this.Kpp = data.kpp;
    this.Employee = data.employee;
    this.Phone = data.phone;
    this.IsUrgent = isSet(data.isUrgent);
    this.FlagSPD = isSet(data.flagSPD);
    this.CommissionAccountId = data.commissionAccountId;
    this.Email = data.email;
    this.PsNumber = data.psNumber;
    this.RegNumber = data.regNumber;
    this.ExecuteRealName = data.executeRealName;
    // Missing later parts leave their slashes: "7", "8" and three undefined parts give "7/8///".
    if (data.dpNum1) this.DpNum = [data.dpNum1, data.dpNum2, data.dpNum3, data.dpNum4, data.dpNum5].join('/');
    this.NonResidentList = assertArray<NonResidentDto>(data.nonresidentList).map((line) => new NonResidentModel(line));
    this.Export = isSet(data.export);
    this.ExportType = data.exportType;
    // For a contract the fields below keep their initial values, so `FlagPayReturn` is undefined
    // and the repayment list is empty.
    if (!this.IsCredit) return;
    this.FlagPayReturn = isSet(data.flagPayReturn);
    // A missing debt stays undefined and so remains distinct from a debt of zero.
    this.DebetsAmount = data.debetsAmount === undefined ? undefined : parseNumber(data.debetsAmount);
    this.IsDirectInvest = isSet(data.isDirectInvest);
    this.PaymentReturnList = assertArray<PaymentReturnDto>(data.paymentReturnList).map((line) => new PaymentReturnModel(line));
  }

  /** Without the data of the contract: each subclass adds it under its own names. */
  override toDto(): DealpassOrderDto {
    const { CommissionAccountId: commissionAccountId } = this;
    // An urgent claim with `FlagSPD` gets the account from both spreads, with the same value. With
    // `IsOther`, the parties, the export data and the credit data are left out. `DpNum`,
    // `RegNumber` and `ExecuteRealName` are read from the dto but not sent back.
    return {
      dpDocType: parseNumber(this.DpDocType),
      employee: this.Employee,
      phone: this.Phone,
      kpp: this.Kpp,
      id: this.Id,
      ...(this.IsUrgent && { isUrgent: true, commissionAccountId }),
      ...(this.FlagSPD && { flagSPD: true, commissionAccountId, email: this.Email }),
      ...(this.IsOther ? { psNumber: this.PsNumber } : this._describeNewContract()),
      ignoreWarnings: this.IgnoreWarnings,
    };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // `PsNumber` is masked and shown only while `DpNum` is undefined or null.
    return super.createDetailsTable([
      ['Уникальный номер контракта', this.DpNum ?? maskContractNumber(this.PsNumber)],
      [this.IsCredit ? 'Номер договора' : 'Номер контракта', this.IsContractNumber ? 'Без номера' : this.ContractNumber],
      [this.IsCredit ? 'Дата договора' : 'Дата контракта', this.ContractDate],
      ['Дата завершения обязательств', this.ContractEndDate],
      ['Сумма', this.IsContractAmount ? 'Без суммы' : amountToPrintable(this.ContractAmount, this.Currency)],
      ['Контрагент', this.NonResidentList.map(({ NonResidentName }) => NonResidentName).join(', ')],
      ['ФИО исполнителя', this.Employee],
      ['Регистрационный номер', this.RegNumber],
    ]);
  }

  /**
   * The number is dropped when the flag says there is none, so the flag has to be read first. The
   * amount is kept even then: 500 with the flag set leaves `ContractAmount` at 500, and only
   * `_describeTerms` omits it. A missing currency code is looked up as an empty string.
   */
  protected _readTerms({ amount, currCode = '', date, endDate, isWithoutAmount, isWithoutNumber, number }: ContractTermsDto): void {
    this.ContractCurrCode = currCode;
    this.Currency = Constants.BaseCode[currCode];
    this.ContractDate = parseDate(date);
    this.ContractEndDate = parseDate(endDate);
    this.IsContractNumber = isSet(isWithoutNumber);
    this.ContractNumber = this.IsContractNumber ? undefined : number;
    this.IsContractAmount = isSet(isWithoutAmount);
    this.ContractAmount = amount === undefined ? undefined : parseNumber(amount);
  }

  /**
   * The reverse of `_readTerms`. `Currency` isn't returned, as it is derived from the code.
   */
  protected _describeTerms(): ContractTermsDto {
    return {
      currCode: this.ContractCurrCode,
      date: formatDateOnlyString(this.ContractDate),
      endDate: formatDateOnlyString(this.ContractEndDate),
      ...(this.IsContractNumber ? { isWithoutNumber: true } : { number: this.ContractNumber }),
      ...(this.IsContractAmount ? { isWithoutAmount: true } : { amount: this.ContractAmount }),
    };
  }

  /**
   * Used by `toDto` when the contract doesn't come from another bank. A contract without export
   * gets the string "0" for the flag, not `false`.
   */
  private _describeNewContract(): DealpassOrderDto {
    return {
      nonresidentList: this.NonResidentList.map((line) => line.toDto()),
      ...(this.Export ? { export: true, exportType: this.ExportType } : { export: '0', exportType: '' }),
      ...(this.IsCredit && {
        flagPayReturn: this.FlagPayReturn,
        debetsAmount: this.DebetsAmount,
        isDirectInvest: this.IsDirectInvest,
        paymentReturnList: this.PaymentReturnList.map((line) => line.toDto()),
      }),
    };
  }
}
