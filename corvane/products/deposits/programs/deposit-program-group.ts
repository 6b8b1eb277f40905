import { groupBy } from 'corvane/core/utils/array.utils';
import { DepositCode } from '../enums/deposit-code.enum';
import { PercentPaymentType } from '../enums/percent-payment-type.enum';
import { DepositProgramDto } from './deposit-program.dto';

/** A deposit as the user sees it: all programmes with the same name. They differ in the term, the payment of interest and the rate. */
export class DepositProgramGroup {
  readonly name: string;
  readonly code: string;
  readonly percentPaymentTypes: PercentPaymentType[];
  /** The highest annual rate in percent. */
  readonly maxRate: number;
  readonly minAmount: number;
  readonly curIsoCode: string;
  /** The guaranteed rate when the deposit is closed early. */
  readonly earlyTermPercentValue?: number;
  /** Whether the group matches the filter of the list. */
  suitable = true;

  /** The `key` is unique, unlike the code. */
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

  /** A personal offer for this company, with a fixed term and amount. */
  get isPersonal(): boolean {
    return this.code === DepositCode.PersonalOffer;
  }

  /** The app can only open rouble deposits. */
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

/** The groups by key, in the order of their first programmes. */
export type DepositProgramGroups = Map<string, DepositProgramGroup>;

export function groupDepositPrograms(programs: DepositProgramDto[], disabledCodes: string[] = []): DepositProgramGroups {
  const open = programs.filter(({ active, code }) => active && !disabledCodes.includes(code));
  // Use a prefix and the currency: an offer can have the same id as a group, and a group can have deposits in two currencies.
  const groups = groupBy(open, ({ code, currIsoCode, id, parentId }) =>
    (code === DepositCode.PersonalOffer ? ['offer', id] : ['group', parentId, currIsoCode]).join('-'),
  );
  return new Map(groups.map(({ Key, Values }) => [Key, new DepositProgramGroup(Key, Values)]));
}
