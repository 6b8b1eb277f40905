/*
 * Builds a complete deposit programme with fixed values, so that a test names only the fields it
 * is about.
 */
import { DepositCode } from '../enums/deposit-code.enum';
import { PercentPaymentType } from '../enums/percent-payment-type.enum';
import { DepositProgramDto } from './deposit-program.dto';

/** A public programme for tests. `more` overrides its fields. */
export function createProgram(more: Partial<DepositProgramDto> = {}): DepositProgramDto {
  // `more` is spread last, so its fields win, and a key given as undefined replaces the default
  // too. Related fields aren't adjusted: a test that changes maxAmount must also change
  // maxAmountParam if both matter.
  return {
    id: 1,
    code: DepositCode.Online,
    caption: 'Депозит "Онлайн"',
    active: true,
    validDayFrom: 31,
    validDayTo: 400,
    minTerm: 31,
    maxTerm: 400,
    minAmount: '1000.00',
    maxAmount: '9000000.00',
    maxAmountParam: 9_000_000,
    currCode: '810',
    currIsoCode: 'RUB',
    percentPaymentTypes: [PercentPaymentType.End],
    percentValue: '10',
    move: false,
    remove: false,
    opportEarlyTerminate: false,
    parentId: 1,
    parentGroupName: 'Депозит "Онлайн"',
    ...more,
  };
}
