import { assertArray } from 'corvane/core/utils/array.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { CurrOperationDto, UniqueContractNumberDto } from './payment-order-curr.dto';

/** What a part of a payment is for, by the state's code. */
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

/** The contract to which a payment belongs: one on the bank's record, or one that the company describes. */
export class UniqueContractNumberModel {
  Id?: DocumentId;
  UniqueContractNumber?: string;
  /** By when the goods, or the money, are to come; midnight in UTC. */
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

  /** The chosen code stands for the whole payment. */
  setOperation(currCode?: string, amount?: number): void {
    this.OperList = this.OperCode ? [new CurrOperationModel({ operCode: this.OperCode, currCode, amount })] : [];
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
