import { assertArray } from 'corvane/core/utils/array.utils';
import { parseNumber, round } from 'corvane/core/utils/number.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { CurrOperationDto, UniqueContractNumberDto } from './payment-order-curr.dto';

/** An operation of a payment, by the state's code. */
export class CurrOperationModel {
  OperCode?: string;
  CurrCode?: string;
  Amount?: number | string;

  constructor({ amount, currCode, operCode }: CurrOperationDto) {
    this.OperCode = operCode;
    this.CurrCode = currCode;
    this.Amount = amount;
  }

  static prepareData(data?: CurrOperationDto | CurrOperationDto[] | null): CurrOperationModel[] | undefined {
    return data ? assertArray<CurrOperationDto>(data).map((dto) => new CurrOperationModel(dto)) : undefined;
  }

  toDto(): CurrOperationDto {
    return {
      ...(this.OperCode && { operCode: this.OperCode }),
      ...(this.CurrCode && { currCode: this.CurrCode }),
      amount: this.Amount,
    };
  }
}

/** The contract of a payment: a registered one, or one that the user describes. */
export class UniqueContractNumberModel {
  Id?: DocumentId;
  UniqueContractNumber?: string;
  /** The date by which the goods or the money are expected, at midnight in UTC. */
  RepatriationEstimate?: string;
  OperList: CurrOperationModel[] = [];
  OperCode?: string;
  ContractId?: DocumentId;
  ContractNum?: string;
  ContractDate?: string;

  constructor(dto?: UniqueContractNumberDto | null) {
    if (!dto) return;
    if (dto.id) this.Id = dto.id;
    this.UniqueContractNumber = dto.uniqueContractNumber;
    this.RepatriationEstimate = dto.repatriationEstimate;
    this.OperList = CurrOperationModel.prepareData(dto.operList) ?? [];
    this.OperCode = this.OperList[0]?.OperCode;
    this.ContractId = dto.contractId;
    this.ContractNum = dto.contractNum;
    this.ContractDate = dto.contractDate;
  }

  static prepareData(data?: UniqueContractNumberDto | UniqueContractNumberDto[] | null): UniqueContractNumberModel[] | undefined {
    return data ? assertArray<UniqueContractNumberDto>(data).map((dto) => new UniqueContractNumberModel(dto)) : undefined;
  }

  /**
   * Sets the payment's first operation to what the others leave. `OperCode` is the code of the first operation under a contract:
   * a payment that was created elsewhere may have several operations under several contracts.
   */
  static shareAmount(contracts: UniqueContractNumberModel[], currCode?: string, amount?: number): void {
    for (const contract of contracts) {
      const [first, ...others] = contract.OperList;
      const { OperCode: operCode } = contract;
      contract.OperList = operCode ? [new CurrOperationModel({ operCode, amount: first?.Amount }), ...others] : others;
    }
    const [first, ...others] = contracts.flatMap(({ OperList }) => OperList);
    for (const operation of [first, ...others]) if (operation) operation.CurrCode = currCode;
    if (first)
      first.Amount =
        amount === undefined
          ? undefined
          : round(
              others.reduce((left, one) => left - parseNumber(one.Amount), amount),
              2,
            );
  }

  toDto(): UniqueContractNumberDto {
    return {
      ...(this.Id && { id: this.Id }),
      ...(this.UniqueContractNumber && { uniqueContractNumber: this.UniqueContractNumber }),
      ...(this.RepatriationEstimate && { repatriationEstimate: this.RepatriationEstimate }),
      operList: this.OperList.map((operation) => operation.toDto()),
      contractId: this.ContractId ?? '',
      contractNum: this.ContractNum ?? '',
      contractDate: this.ContractDate ?? '',
    };
  }
}
