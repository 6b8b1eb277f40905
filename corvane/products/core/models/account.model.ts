import type { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Money } from 'corvane/core/models/money';
import { parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { round } from 'corvane/core/utils/number.utils';
import { AccountSubTypes } from 'corvane/products/accounts/enums/account-sub-types.enum';
import type { AccountSmsInformCorporateModel } from 'corvane/products/accounts/models/account-sms-inform-corporate.model';
import { ProductModuleOptions } from 'corvane/products/options/product-module.options';
import type { AccountCardIndexModel } from './account-card-index.model';
import { AccountStayModel } from './account-stay.model';
import { AccountTypes } from './account-types.enum';
import type { CardModel } from './card.model';
import type { CreditModel } from './credit.model';
import { numberOrNone, ProductBaseModel } from './product-base.model';
import { ProductStatusType } from './product-status-type';
import { ProductTypes } from './product-types.enum';
import { AccountDto } from './product.dto';

/** A settlement account. */
export class AccountModel extends ProductBaseModel {
  /** The phones and e-mail addresses that are informed about the account. Pages that need them set them. */
  SmsInformModels?: AccountSmsInformCorporateModel[];
  Overdrafts: CreditModel[] = [];
  Cards: CardModel[] = [];
  /** Why the cards couldn't be read; `Cards` is empty then. */
  cardsFailure?: ErrorModel;

  SubType?: AccountSubTypes;
  /** The number in groups, for display. */
  FormattedNumber2 = '';
  AbailableBalance?: number;
  /** The account is used by corporate cards. */
  IsCorp = false;
  /** The account's cards can be topped up. */
  IsCardsReplenishmentEnabled = false;

  /** Undefined when there are no restrictions. */
  Stays?: AccountStayModel[];
  AmountStays?: number;
  IsLimited?: boolean;
  Arrests = false;
  /** The account has documents in card file 1 (await acceptance) or 2 (await money). */
  Card1 = false;
  Card2 = false;
  CardAmount1?: string;
  CardAmount2?: string;
  CardAmount10?: string;
  CardAmount11?: string;
  CardIndex?: AccountCardIndexModel | null;

  ChargesAmountForMonth?: number;
  OperDepCode?: string;
  OfficeCode?: string;
  /** The account is served by a business centre. */
  VipBranch = false;
  NewCity = false;
  SpecAccount = false;
  HasElectronicCheckbook = false;
  IsOverdraftCorporate = false;
  PaymentAgent = false;
  /** The most that can be debited from the account in a month. */
  limitSFM?: number;
  /** The id of the claim to open the account, while it isn't open yet. */
  OpenAccId?: string;

  constructor(dto?: AccountDto | null, openAccId?: string) {
    super(dto);
    this.GroupName = 'account';
    this.ProductType = ProductTypes.Account;
    if (dto) this._readAccount(dto);
    if (openAccId) this.OpenAccId = openAccId;
  }

  /** The amount that can be spent: without held money and the minimum balance. All forms use it. */
  get Available(): number {
    const own = this.Balance - (this.AmountStays ?? 0) - (this.Limit ?? 0);
    return round(Math.max(0, Math.min(own, this.AbailableBalance ?? own)), 2);
  }

  /** A settlement account, unlike those for cards, conversions or transit. */
  get isSettlement(): boolean {
    return this.Type === String(AccountTypes.PAYMENT);
  }

  static prepareData(list?: AccountDto | AccountDto[] | null): AccountModel[] {
    return assertArray(list).map((dto) => new AccountModel(dto));
  }

  /** Whether money in this currency, such as a fee, can be taken from the account. The bank's own payments, such as credits, need the same. */
  canPay(currency = 'RUB'): boolean {
    return new Money(0, currency).isSameCurrency(this.Currency) && !this.IsBlocked && !this.IsClosed;
  }

  bindCards(cards?: CardModel[] | null): void {
    const { HideCardsInAccountByStatus: hidden } = ProductModuleOptions.Instance.ProductServiceOptions;
    this.Cards.push(...(cards ?? []).filter(({ Status }) => !hidden?.includes(Status)));
    if (this.IsCorp) this.IsCardsReplenishmentEnabled = this.Cards.some(({ Status }) => Status === ProductStatusType.NEW);
  }

  matchSubTypes(code?: string | number): AccountSubTypes | undefined {
    return subTypes.get(String(code));
  }

  private _readAccount(dto: AccountDto): void {
    this.SubType = this.matchSubTypes(dto.subType);
    this.FormattedNumber2 = parseAccountNumber(this.Number);
    this.AbailableBalance = numberOrNone(dto.availableBalance);
    this.IsCorp = isSet(dto.isCorp);
    const stays = AccountStayModel.prepareData(dto.stays);
    if (stays.length) {
      this.Stays = stays;
      this.AmountStays = round(
        stays.reduce((sum, { Amount }) => sum + Amount, 0),
        2,
      );
    }
    this.Arrests = isSet(dto.arrests);
    this.IsLimited = stays.length > 0 || isSet(dto.stays) || this.Arrests;
    this.Card1 = isSet(dto.card1);
    this.Card2 = isSet(dto.card2);
    this.CardAmount1 = dto.cardAmount1;
    this.CardAmount2 = dto.cardAmount2;
    this.CardAmount10 = dto.cardAmount10;
    this.CardAmount11 = dto.cardAmount11;
    this.ChargesAmountForMonth = numberOrNone(dto.chargesAmountForMonth);
    this.OperDepCode = dto.operDepCode;
    this.OfficeCode = dto.officeCode;
    this.VipBranch = isSet(dto.vipBranch);
    this.NewCity = isSet(dto.newCity);
    this.SpecAccount = isSet(dto.specAccount);
    this.HasElectronicCheckbook = isSet(dto.hasElectronicCheckbook);
    this.IsOverdraftCorporate = isSet(dto.isOverdraftCorporate);
    this.PaymentAgent = isSet(dto.paymentAgent);
    this.limitSFM = numberOrNone(dto.limitSFM);
  }
}

/** The server's codes. Other codes exist, but the screens don't need them. */
const subTypes = new Map([
  ['0', AccountSubTypes.Operating],
  ['1', AccountSubTypes.Salary],
  ['7', AccountSubTypes.Card],
  ['101', AccountSubTypes.TransitCurrency],
]);
