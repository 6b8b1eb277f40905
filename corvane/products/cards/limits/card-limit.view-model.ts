import { Constants } from 'corvane/core/utils/constants';
import { groupDigits, parseNumber } from 'corvane/core/utils/number.utils';
import { CardModel } from 'corvane/products/core/models/card.model';
import { AmountDto } from 'corvane/products/core/models/product.dto';
import { CardLimitFilter, CardLimitKey, CardLimitType } from '../enums/card-limits.enums';
import { PaymentSystem } from '../enums/payment-system.enum';
import { CardLimitKind, cardLimitKinds } from './card-limit-kinds';

export interface CardLimitDto {
  filter: string;
  period: string;
  name?: string;
  max?: AmountDto;
  prevMaxAmount?: AmountDto;
  stdAmount?: AmountDto;
  allowed?: AmountDto;
}

export interface CardLimitsDto {
  limits?: CardLimitDto[];
}

/** The limit for a day or for a month. */
export interface CardLimitAmounts {
  max: number;
  prevMaxAmount: number;
  stdAmount: number;
  /** The amount that can still be spent in the period. */
  allowed: number;
  /** The percentage that can still be spent, in spite of the name. */
  usedPercent: number;
  isTemp: boolean;
}

/** The bank sends this maximum when there is no limit. */
export const noLimit = 1_000_000_000;
export const dayAboveMonth = 'Лимит на день не может быть больше лимита на месяц';

/** A limit for one kind of operations. */
export class CardLimitViewModel {
  constructor(
    readonly Type: CardLimitType,
    readonly Name: string,
    readonly Description: string,
    readonly Key: CardLimitFilter,
    readonly OperationType: string,
    readonly Unlimit: boolean,
    readonly DayLimit?: CardLimitAmounts,
    readonly MonthLimit?: CardLimitAmounts,
  ) {}

  /** Transfers to individuals are only possible with MasterCard cards, and not with cards for reverse acquiring. */
  static prepareData(
    { limits = [] }: CardLimitsDto,
    { PaymentSystem: system }: CardModel,
    isReverseAcquiring: boolean,
  ): CardLimitViewModel[] {
    const canTransfer = system === PaymentSystem.MasterCard && !isReverseAcquiring;
    return cardLimitKinds
      .filter(({ operationType }) => canTransfer || operationType !== 'card_b2c_transfer')
      .map((kind) => CardLimitViewModel.create(kind, limits));
  }

  private static create(kind: CardLimitKind, limits: CardLimitDto[]): CardLimitViewModel {
    const find = (period?: CardLimitKey) =>
      period && limits.find((limit) => limit.filter === kind.key && (limit.period === period || limit.name === CardLimitKey.VirtCardTemp));
    const [day, month] = [find(kind.daykey), find(kind.monthKey)].map((record) => (record ? readAmounts(record) : undefined));
    const isUnlimited = day?.max === noLimit && month?.max === noLimit;
    return new CardLimitViewModel(kind.type, kind.name, kind.description, kind.key, kind.operationType, isUnlimited, day, month);
  }
}

/** A card's cash limit can't exceed the limit of its account: the bank would refuse the claim after the signature. */
export function findAccountObstacle(limits: CardLimitViewModel[], currency: string, day?: number | null, month?: number | null): string {
  const ofAccount = limits.find(({ Key }) => Key === CardLimitFilter.AllCashUsagesTopContract);
  const mostOfDay = ofAccount?.DayLimit?.max ?? noLimit;
  const mostOfMonth = ofAccount?.MonthLimit?.max ?? noLimit;
  const print = (amount: number) => `${groupDigits(String(amount))} ${Constants.PrintableCurrencySign[currency] ?? currency}`;
  if ((day ?? 0) > mostOfDay) return `Со счёта этой карты можно снять не больше ${print(mostOfDay)} в день`;
  if ((month ?? 0) > mostOfMonth) return `Со счёта этой карты можно снять не больше ${print(mostOfMonth)} в месяц`;
  return '';
}

function readAmounts({ allowed, max, name, prevMaxAmount, stdAmount }: CardLimitDto): CardLimitAmounts {
  const [most, left] = [parseNumber(max), parseNumber(allowed)];
  return {
    max: most,
    prevMaxAmount: parseNumber(prevMaxAmount),
    stdAmount: parseNumber(stdAmount),
    allowed: left,
    usedPercent: most ? (left / most) * 100 : 0,
    isTemp: name === CardLimitKey.VirtCardTemp,
  };
}
