/*
 * Turns the bank's card data into a model and answers the questions that screens ask about it: its
 * kind, its state, its expiry and its captions. The base class reads the common product fields
 * such as `Status`, then `_readCard` normalizes the card's own. The getters and methods compute
 * their results from those fields on every call, so a later change of `Status` or `CardMode` shows
 * at once. The maps at the end translate codes into enum values and captions.
 */
import dayjs from 'dayjs';

import { assertArray } from 'corvane/core/utils/array.utils';
import { getBankNow } from 'corvane/core/utils/calendar.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { CardProcStatus } from 'corvane/products/cards/enums/card-proc-status.enum';
import { PaymentSystem } from 'corvane/products/cards/enums/payment-system.enum';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { numberOrNone, ProductBaseModel } from './product-base.model';
import { ProductStatusType } from './product-status-type';
import { ProductTypes } from './product-types.enum';
import { CardDto } from './product.dto';

const businessCategory = 'Business';
/**
 * Compared exactly with the category caption, including case. "Supreme Business" counts as premium
 * and not as a business card, since `IsBusinessCard` needs the whole caption to be "Business".
 */
const premiumCategories = ['Preferred', 'Supreme Business'];

/** A corporate card. */
export class CardModel extends ProductBaseModel {
  CardNumber = '';
  /** The month and the year as "0527". */
  Expire = '';
  FormattedExpire = '';
  CardMode = '';
  CardCategoryCaption = '';
  CardTypeCaption = '';
  cardTypeImage?: string;
  CardHolder = '';
  CardHolderName = '';
  CardHolderPhoneMask?: string;
  CardHolderPhoneStatus?: string;
  /** The holder's name on the card. */
  CardSign = '';
  EmbossingName = '';
  EmbossCompany = '';
  /** The card has no holder's name on it. */
  NonPersonalized = false;
  AccountId = '';
  Vid?: string;
  ProcStatus: CardProcStatus | string = CardProcStatus.Empty;
  /** The card is blocked temporarily. */
  BlockTmp = false;

  MoneyDistribution = '';
  SmsInform = 0;
  SmsWhoInform = 0;
  PhoneSmsInform?: string;
  PaymentSystem?: PaymentSystem;
  State3Ds = false;
  /** B2C transfers (to the cards of individuals) are connected. */
  StateB2C = false;
  InterestRate?: number;
  /** The debt. Only set for credit cards. */
  CreditCurrentDebtOnLoan?: number;
  NextPaymentAmount?: number;
  NextPaymentTerm?: string;

  constructor(dto?: CardDto | null) {
    // The defaults of the fields above are assigned right after this call, so the card's own
    // fields can be filled only afterwards, by `_readCard`.
    super(dto);
    this.GroupName = 'card';
    this.ProductType = ProductTypes.Card;
    if (dto) this._readCard(dto);
  }

  static prepareData(list?: CardDto | CardDto[] | null): CardModel[] {
    return assertArray(list).map((dto) => new CardModel(dto));
  }

  /**
   * The name must match exactly, including case; an unknown or missing one gives undefined.
   */
  static parsePaymentSystem(name?: string): PaymentSystem | undefined {
    return paymentSystems.get(name ?? '');
  }

  /**
   * `CardMode` is text, hence the conversion of the enum value. This check takes precedence over
   * the category: a virtual card is neither a business nor a premium one.
   */
  get IsVirtualCard(): boolean {
    return this.CardMode === String(ViewCard.VIRTUAL);
  }

  get IsBusinessCard(): boolean {
    return !this.IsVirtualCard && this.CardCategoryCaption === businessCategory;
  }

  get IsPremiumCard(): boolean {
    return !this.IsVirtualCard && premiumCategories.includes(this.CardCategoryCaption);
  }

  /**
   * Undefined for a card that is neither virtual nor of a known category, so the caller needs its
   * own title for it.
   */
  get DefaultCardTitle(): string | undefined {
    if (this.IsVirtualCard) return 'Виртуальная карта';
    if (this.IsPremiumCard) return 'Премиальная карта';
    return this.IsBusinessCard ? 'Бизнес-карта' : undefined;
  }

  get IsActive(): boolean {
    return this.Status === ProductStatusType.NEW;
  }

  get IsSoftBlocked(): boolean {
    return this.Status === ProductStatusType.SOFTBLOCK;
  }

  get IsCompromiseBlock(): boolean {
    return this.Status === ProductStatusType.COMPRBLOCK;
  }

  override get SmallNumber(): string {
    return this.getSmallNumber();
  }

  /**
   * Follows the same order of checks as `DefaultCardTitle`, and is undefined for the same cards.
   */
  getCode(): ViewCard | undefined {
    if (this.IsVirtualCard) return ViewCard.VIRTUAL;
    if (this.IsPremiumCard) return ViewCard.BUSINESS;
    return this.IsBusinessCard ? ViewCard.PLASTIC : undefined;
  }

  /**
   * A number that ends in 1234 gives "*1234"; without a number the result is empty, with no lone
   * asterisk.
   */
  getSmallNumber(): string {
    return this.CardNumber ? `*${this.CardNumber.slice(-4)}` : '';
  }

  /**
   * The code is matched regardless of case, so "SeeMain" finds 'seemain'. An unknown code gives an
   * empty text.
   */
  getMoneyDistributionType(): string {
    return moneyDistributions.get(this.MoneyDistribution?.toLowerCase()) ?? '';
  }

  getSmsInformStatus(): string {
    // The receiver counts only while informing is on: `SmsInform` 1 with `SmsWhoInform` 2 gives
    // the holder's caption, but `SmsInform` 0 with the same receiver gives "not connected". An
    // unknown receiver also falls back to that.
    const informed = this.SmsInform ? smsReceivers.get(this.SmsWhoInform) : undefined;
    return informed ?? 'Не подключен';
  }

  getExipreDate(): Date {
    // "0527" gives year 2000 + 27 and month 5 - 1, as months count from zero: 1 May 2027, local
    // time. `Expire` must be filled, because an empty one yields 1 December 1999.
    return new Date(2000 + Number(this.Expire.slice(2, 4)), Number(this.Expire.slice(0, 2)) - 1, 1);
  }

  /** The whole months until the card expires. Negative for an expired card. */
  getMonthsToExpire(): number {
    // Incomplete months are dropped: on 20 March 2027 a card with "0527" has 1 month left.
    return dayjs(this.getExipreDate()).diff(getBankNow(), 'month');
  }

  isClosed(): boolean {
    return this.Status === ProductStatusType.CLOSE;
  }

  isBlocked(): boolean {
    // Covers the full and the soft block. A compromise block isn't included and has its own
    // getter, `IsCompromiseBlock`.
    return this.Status === ProductStatusType.BLOCK || this.Status === ProductStatusType.SOFTBLOCK;
  }

  isClosedOrBlocked(): boolean {
    return this.isClosed() || this.isBlocked();
  }

  private _readCard(dto: CardDto): void {
    // Read from the raw status of the answer, not from the `Status` that the base class has set.
    this.BlockTmp = dto.status === 'tmpblock';
    this.CardHolderPhoneMask = dto.cardHolderPhoneMask;
    this.CardHolderPhoneStatus = dto.cardHolderPhoneStatus;
    this.CardNumber = dto.cardNumber ?? '';
    this.Expire = dto.expire ?? '';
    // "0527" becomes "05/27"; a value that isn't exactly four digits is left as it is.
    this.FormattedExpire = this.Expire.replace(/^(\d\d)(\d\d)$/, '$1/$2');
    // The mode is stored as text whichever type arrives, as `IsVirtualCard` compares texts.
    this.CardMode = String(dto.cardMode ?? '');
    this.CardCategoryCaption = dto.cardCategoryCaption ?? '';
    this.CardTypeCaption = dto.cardTypeCaption ?? '';
    this.cardTypeImage = dto.cardTypeImage;
    this.CardHolder = dto.cardHolder ?? '';
    this.CardHolderName = dto.cardHolderName ?? '';
    this.CardSign = dto.cardSign ?? '';
    this.EmbossingName = dto.embossingName ?? '';
    this.EmbossCompany = dto.embossCompany ?? '';
    this.NonPersonalized = isSet(dto.nonPersonalized);
    this.AccountId = String(dto.accountId ?? '');
    this.Vid = dto.vid;
    this.ProcStatus = dto.procStatus ?? CardProcStatus.Empty;
    this.MoneyDistribution = dto.moneyDistribution ?? '';
    this.SmsInform = Number(dto.smsInform ?? 0);
    // The keys of `smsReceivers` are numbers, and a map doesn't convert types: the text "2" would
    // find nothing.
    this.SmsWhoInform = Number(dto.smsWhoInform ?? 0);
    this.PhoneSmsInform = dto.phoneSmsInform;
    this.PaymentSystem = CardModel.parsePaymentSystem(dto.paymentSystem);
    this.State3Ds = isSet(dto.state3Ds);
    this.StateB2C = isSet(dto.stateB2C);
    this.InterestRate = numberOrNone(dto.interestRate);
    this.CreditCurrentDebtOnLoan = numberOrNone(dto.creditCurrentDebtOnLoan);
    this.NextPaymentAmount = numberOrNone(dto.nextPaymentAmount);
    this.NextPaymentTerm = dto.nextPaymentTerm;
  }
}

/**
 * These maps are initialized after the class is defined, so use them from methods and
 * constructors, not from static initializers of the class.
 */
const paymentSystems = new Map([
  ['MasterCard', PaymentSystem.MasterCard],
  ['МИР', PaymentSystem.Mir],
  ['VISA', PaymentSystem.Visa],
]);

/**
 * Keys must be in lower case, since the lookup lowers the code first.
 */
const moneyDistributions = new Map([
  ['seemain', 'Общий баланс для всех карт'],
  ['check', 'Раздельный баланс для каждой карты'],
]);

const smsReceivers = new Map([
  [1, 'Подключен владельцу счёта'],
  [2, 'Подключен держателю карты'],
]);
