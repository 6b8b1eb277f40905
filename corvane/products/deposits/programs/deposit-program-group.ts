import { groupBy } from 'corvane/core/utils/array.utils';
import { DepositCode } from '../enums/deposit-code.enum';
import { PercentPaymentType } from '../enums/percent-payment-type.enum';
import { DepositProgramDto } from './deposit-program.dto';

/** What the user calls a deposit: all programmes of one name, whose rates go by the term and the way of payment. */
export class DepositProgramGroup {
  readonly name: string;
  readonly code: string;
  readonly percentPaymentTypes: PercentPaymentType[];
  /** Annual, in percent. */
  readonly maxRate: number;
  readonly minAmount: number;
  readonly curIsoCode: string;
  /** What is certain to be paid when it is closed early. */
  readonly earlyTermPercentValue?: number;
  /** It passes the filter of the list. */
  suitable = true;

  /** `key` tells it from the others, also from those with the same code. */
  constructor(
    readonly key: string,
    readonly items: DepositProgramDto[],
  ) {
    const [{ caption, code, currIsoCode, parentGroupName }] = items;
    this.name = parentGroupName || caption;
    this.code = code;
    this.curIsoCode = currIsoCode;
    this.percentPaymentTypes = [...new Set(items.flatMap(({ percentPaymentTypes }) => percentPaymentTypes))];
    this.maxRate = Math.max(...items.map(({ percentValue }) => Number(percentValue)));
    this.minAmount = Math.min(...items.map(({ minAmount }) => Number(minAmount)));
    const early = items.flatMap(({ earlyTermPercentValue }) => (earlyTermPercentValue ? Number(earlyTermPercentValue) : []));
    this.earlyTermPercentValue = early.length ? Math.min(...early) : undefined;
  }

  /** An offer to this company alone, with one term and one amount. */
  get isPersonal(): boolean {
    return this.code === DepositCode.PersonalOffer;
  }

  /** The bank takes claims for deposits in rubles alone. */
  get canBeOpenedHere(): boolean {
    return ['RUB', 'RUR'].includes(this.curIsoCode);
  }

  get hasSeveralRates(): boolean {
    return new Set(this.items.map(({ percentValue }) => Number(percentValue))).size > 1;
  }

  get hasSeveralAmounts(): boolean {
    return this.items.some(({ maxAmount, minAmount }) => Number(maxAmount) !== Number(minAmount));
  }
}

/** By their keys, in the order in which their first programmes come. */
export type DepositProgramGroups = Map<string, DepositProgramGroup>;

export function groupDepositPrograms(programs: DepositProgramDto[], disabledCodes: string[] = []): DepositProgramGroups {
  const open = programs.filter(({ active, code }) => active && !disabledCodes.includes(code));
  // An offer may bear the number of a public group, or a name that is no number, and a deposit the same name in two currencies.
  const groups = groupBy(open, ({ code, currIsoCode, id, parentId }) =>
    (code === DepositCode.PersonalOffer ? ['offer', id] : ['group', parentId, currIsoCode]).join('-'),
  );
  return new Map(groups.map(({ Key, Values }) => [Key, new DepositProgramGroup(Key, Values)]));
}
