import { DepositCode } from '../enums/deposit-code.enum';
import { PercentPaymentType } from '../enums/percent-payment-type.enum';
import { DepositProgramDto } from './deposit-program.dto';

/** A programme of the public list, as far as a test says otherwise. */
export function createProgram(more: Partial<DepositProgramDto> = {}): DepositProgramDto {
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
