/*
 * Holds the two documents of a pre-approved credit: the company's claim, and the bank's offer that
 * is signed after it. A claim gets its values in one of two ways, from the bank's credit record in
 * the constructor or from a saved document in fromDto, and toDto turns it back into the request.
 * Both documents take the delete action away.
 */
import { countUnits } from 'corvane/core/utils/count-units';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';
import { BorrowerModel } from './approved-credit-borrower.models';
import { ApprovedCreditDto } from './approved-credit.dto';
import { SubjectRefModel } from './subject-ref.model';

/** What the claim sends about the borrower and the credit. */
export interface ApprovedCreditClaimDto {
  loanTerm?: number;
  amount?: number;
  accNumber?: string;
  accBranchId?: string;
  subjectRef?: { email?: string; phone?: string };
  corpInfo?: object;
  status?: string;
}

/** The claim for a credit that the bank has approved in advance. */
export class ApprovedCreditCreateOrderModel extends DocumentBaseWithCreditSuccessModel {
  LoanTerm?: number;
  RequestedAmount?: number;
  Amount?: number;
  AccNumber?: string;
  AccBranchId?: string;
  SubjectRef?: SubjectRefModel;
  CorpInfo?: BorrowerModel;

  constructor(record?: ApprovedCreditDto) {
    super(DocumentModules.rozuvoz, DocumentTypes.approved_credit);
    this.Title = 'Заявка на предодобренный кредит';
    // The bank has created this claim, and deleting it would delete the bank's offer, too.
    this.offActions = [DocumentActions.delete];
    if (!record) return;
    // The record keeps the company's earlier choices in orderInfo, which may be missing; the empty
    // object then leaves the four fields undefined.
    const { accBranchId, accNumber, loanTerm, requestedAmount } = record.orderInfo ?? {};
    this.Id = record.id;
    this.LoanTerm = loanTerm;
    this.RequestedAmount = requestedAmount;
    this.AccNumber = accNumber;
    this.AccBranchId = accBranchId;
    // The record's status is used as a key here, so a name that DocumentStatuses doesn't have
    // gives undefined.
    this.Status.Status = DocumentStatuses[record.status as DocumentStatuses];
  }

  /**
   * The form's amount control is set to RUB as well, so the two have to change together.
   */
  get CurrCodeIso(): string {
    return 'RUB';
  }

  /**
   * Unlike the record, a saved claim has these values at its top level. RequestedAmount isn't
   * touched here.
   */
  override fromDto(dto: DocumentBaseDto & ApprovedCreditClaimDto): void {
    super.fromDto(dto);
    this.Amount = dto.amount;
    this.LoanTerm = dto.loanTerm;
    this.AccNumber = dto.accNumber;
    this.AccBranchId = dto.accBranchId;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // A term of 12 is shown as countUnits(12, 'month'); without a term countUnits isn't called.
    return super.createDetailsTable([
      ['Срок', this.LoanTerm && countUnits(this.LoanTerm, 'month')],
      ['Счет для зачисления', this.AccNumber],
    ]);
  }

  override toDto(): object {
    const claim: ApprovedCreditClaimDto = {
      loanTerm: this.LoanTerm,
      amount: this.Amount,
      accNumber: this.AccNumber,
      accBranchId: this.AccBranchId,
      subjectRef: this.SubjectRef?.toDto(),
      corpInfo: this.CorpInfo?.toDto(),
      status: this.Status.Status,
    };
    // The claim is spread last, so its values replace those of the base document under the same
    // key, even where they are undefined.
    return { ...super.toDto(), ...claim };
  }
}

/** The bank's offer, which the company signs after the claim. */
export class ApprovedCreditDecisionStepModel extends DocumentBaseWithCreditSuccessModel {
  /**
   * A field of a subclass is set only after super() has returned, so the base constructor can't
   * read this title yet.
   */
  protected override readonly _sentTitle = 'Оферта подписана';

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.approved_credit_offer);
    this.Title = 'Второй шаг заявки на предодобренный кредит';
    this.offActions = [DocumentActions.delete];
  }
}
