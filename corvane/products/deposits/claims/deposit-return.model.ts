import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DepositClaimModel } from './deposit-claim.model';
import { DepositReturnDto } from './deposit-return.dto';

const titles: Partial<Record<DocumentTypes, string>> = {
  [DocumentTypes.early_deposit_return]: 'Заявление о досрочном возврате депозита',
  [DocumentTypes.partial_deposit_return]: 'Заявление о частичном возврате депозита',
  [DocumentTypes.change_details_return_deposit]: 'Заявление на изменение реквизитов для возврата депозита',
};

/** A claim to close a deposit, to withdraw a part of it or to change the account for its return. */
export class DepositReturnModel extends DepositClaimModel {
  /** Only for a partial withdrawal. */
  Amount?: number;
  CurrCodeIso?: string;
  /** Set for an account of the company. An account at another bank has a BIC instead. */
  EndAccId?: DocumentId;
  EndBankBik?: string;

  constructor(type: DocumentTypes) {
    super(type, titles[type] ?? '');
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { amount, currCodeIso, endAccId, endBankBik } = dto as DepositReturnDto;
    this.CurrCodeIso = currCodeIso;
    this.Amount = amount === undefined ? undefined : parseNumber(amount);
    this.EndAccId = endAccId;
    this.EndBankBik = endBankBik;
  }

  override toDto(): object {
    const claim: DepositReturnDto = {
      accNumber: this.AccNumber,
      amount: this.Amount,
      currCodeIso: this.CurrCodeIso,
      endAccId: this.EndAccId,
      endAccNumber: this.EndAccNumber,
      endBankBik: this.EndBankBik,
    };
    return { ...super.toDto(), ...claim };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Депозитный счёт', this.AccNumber],
      ['Сумма', amountToPrintable(this.Amount, this.CurrCodeIso)],
      ['Счёт зачисления', this.EndAccNumber],
    ]);
  }
}
