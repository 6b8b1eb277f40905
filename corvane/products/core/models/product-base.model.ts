import { getMaskedNumber } from 'corvane/core/utils/account-number.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { ProductStatusType } from './product-status-type';
import { ProductTypes } from './product-types.enum';
import { BankingInformationDto, ProductDto, SwiftBankingInformationDto } from './product.dto';

const blockedStatuses: string[] = [
  ProductStatusType.BLOCK,
  ProductStatusType.BLOCKED,
  ProductStatusType.SOFTBLOCK,
  ProductStatusType.COMPRBLOCK,
  ProductStatusType.SOFTBLOCKBANK,
];

/** The common part of all products: accounts, cards, credits, deposits and credit lines. */
export class ProductBaseModel {
  ProductType!: ProductTypes;
  GroupName = '';

  Id = '';
  /** The id of the company that owns the product. */
  clientId?: string;
  Number = '';
  FormattedNumber = '';
  /** The bank's name of the product. */
  Title = '';
  /** The bank's name too, for lists that show it next to the user's own name. */
  Info = '';
  Description?: string;
  /** The user's own name of the product. */
  Alias = '';

  Currency = '';
  CurrencyCode = '';
  Balance = 0;
  PlanBalance?: number;
  /** The minimum balance. */
  Limit?: number;

  Status = '';
  StatusLocale = '';
  IsBlocked = false;
  IsClosed = false;
  Type = '';
  TypeCaption = '';
  /** For a transit account: the number of its currency account. */
  ContractId = '';
  Payee?: string;

  OpenDate?: Date;
  CloseDate?: Date;
  BeginDate?: Date;
  EndDate?: Date;

  /** "true" when the company has hidden the product on the server. */
  hiddenByClient?: string;
  /** The company has hidden the balance on the server. */
  amountHiddenByClient = false;
  /** False when the user has hidden the product on this device. */
  IsShow = true;

  BankingInformation: BankingInformationDto = {};
  SwiftBankingInformation?: SwiftBankingInformationDto;

  ImageSrc?: string | null;
  ImageIconSrc?: string | null;
  ImageTypeCaption?: string | null;
  /** The actions that the product allows, as `ProductActionTypes` values. */
  AvaibleActions: string[] = [];

  constructor(dto?: ProductDto | null) {
    if (!dto) return;
    this.Id = String(dto.id ?? '');
    this.clientId = dto.clientId;
    this.Number = dto.number ?? '';
    this.FormattedNumber = dto.formattedNumber ?? this.Number;
    this.Title = this.Info = dto.title ?? '';
    this.Description = dto.description;
    this.Alias = dto.alias ?? '';
    this.Currency = dto.currency ?? '';
    this.CurrencyCode = dto.currencyCode ?? '';
    this.Balance = parseNumber(dto.balance);
    this.PlanBalance = numberOrNone(dto.planBalance);
    this.Limit = numberOrNone(dto.limit);
    this.Status = dto.status ?? '';
    this.StatusLocale = dto.statusLocale ?? '';
    this.IsBlocked = blockedStatuses.includes(this.Status);
    this.IsClosed = this.Status === ProductStatusType.CLOSE;
    this.Type = String(dto.type ?? '');
    this.TypeCaption = dto.typeCaption ?? '';
    this.ContractId = dto.contractId ?? '';
    this.Payee = dto.payee;
    this.OpenDate = dateOrNone(dto.openDate);
    this.CloseDate = dateOrNone(dto.closeDate);
    this.BeginDate = dateOrNone(dto.beginDate);
    this.EndDate = dateOrNone(dto.endDate);
    this.hiddenByClient = dto.hiddenByClient;
    this.amountHiddenByClient = isSet(dto.amountHiddenByClient);
    this.BankingInformation = dto.bankingInformation ?? {};
    this.SwiftBankingInformation = dto.swiftBankingInformation;
  }

  /** The short number of the product, as texts show it. */
  get SmallNumber(): string {
    return getMaskedNumber(this.Number);
  }
}

/** Returns `undefined` for an amount that the server didn't send, as it isn't 0. */
export function numberOrNone(value: string | number | null | undefined): number | undefined {
  return value === undefined || value === null || value === '' ? undefined : parseNumber(value);
}

export function dateOrNone(value: string | null | undefined): Date | undefined {
  return parseDate(value) ?? undefined;
}
