import { assertArray } from 'corvane/core/utils/array.utils';
import { CreditOperationTypes } from 'corvane/products/credits/enums/credit-operation-types.enum';

type AmountDto = number | string | null;

export interface CreditOperationDto {
  credContrId?: string;
  operationId?: string | number;
  operationDate: string;
  operationType: number | string;
  amount?: AmountDto;
  execAmount?: AmountDto;
  notExecAmount?: AmountDto;
  outTimeAmount?: AmountDto;
}

/** A part of a credit's payment: the principal, the interest or the commission that is due on one day. */
export class CreditOperationCorporateModel {
  CredContrId?: string;
  OperationId?: string | number;
  /** The date as the server sends it. Operations with the same text belong to one payment. */
  OperationDate: string;
  OperationType: CreditOperationTypes;
  Amount: number;
  /** The amounts that have been paid, aren't due yet and are overdue. Their sum is the whole amount. */
  ExecAmount?: number;
  NotExecAmount?: number;
  outTimeAmount?: number;
  IsExecuted: boolean;

  constructor(dto: CreditOperationDto) {
    this.CredContrId = dto.credContrId;
    this.OperationId = dto.operationId;
    this.OperationDate = dto.operationDate;
    this.OperationType = Number(dto.operationType);
    this.Amount = Number(dto.amount ?? 0);
    this.ExecAmount = toNumber(dto.execAmount);
    this.NotExecAmount = toNumber(dto.notExecAmount);
    this.outTimeAmount = toNumber(dto.outTimeAmount);
    this.IsExecuted = Boolean(dto.execAmount);
  }

  static prepareData(list?: CreditOperationDto | CreditOperationDto[] | null): CreditOperationCorporateModel[] {
    return assertArray(list).map((dto) => new CreditOperationCorporateModel(dto));
  }
}

function toNumber(amount?: AmountDto): number | undefined {
  return amount === undefined || amount === null ? undefined : Number(amount);
}
