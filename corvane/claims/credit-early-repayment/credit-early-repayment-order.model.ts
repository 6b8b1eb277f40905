/*
 * Holds a claim to repay a credit early, converts it from and to the bank's record, and supplies
 * the contents of its details table and success screen. Reading a record copies the wire values
 * first and then derives the display texts from them; the table and the success rows use those
 * texts. Code that sets the fields directly, as the form does, leaves the derived texts as they
 * were. The kind of repayment travels as two wire values, which are split when sending and joined
 * again when reading.
 */
import { parseAccountNumber } from 'corvane/core/utils/account-number.utils';
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { Constants } from 'corvane/core/utils/constants';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentSuccessSendButtonViewModel } from 'corvane/mobile/document-success/document-success-send-button.view-model';
import { DocumentSuccessSendIconEnum } from 'corvane/mobile/document-success/document-success-send-icon.enum';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';
import { DetailTypes } from 'corvane/shared/view-models/detail-types';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { RepaymentTypes, RepaymentTypesStr, scheduleChanges } from './repayment-types';

/**
 * One shape serves both directions, but `toDto` doesn't fill the account, credit and tranche
 * numbers: they are only read.
 */
export interface CreditEarlyRepaymentDto {
  amount?: number;
  currCode?: string;
  accountId?: DocumentId;
  accountNumber?: string;
  /**
   * One of the texts in `scheduleChanges`. A full repayment has none.
   */
  changeSchedule?: string;
  repaymentDate?: string;
  /** "FULL" or "PARTIAL". */
  repaymentType?: string;
  closeContract?: boolean | string;
  reasonRepayment?: string;
  justification?: string;
  clientComment?: string;
  clientId?: string;
  /** The id of the credit, or that of the tranche. */
  creditDocId?: DocumentId;
  trancheId?: DocumentId;
  creditDocNumber?: string;
  trancheDocNumber?: string;
}

/** A claim to repay a credit early. Its fields are named as on the wire. */
export class CreditEarlyRepaymentOrderModel extends DocumentBaseWithCreditSuccessModel {
  amount?: number;
  currCode?: string;
  accountId?: DocumentId;
  accountNumber?: string;
  changeSchedule?: string;
  repaymentDate?: string;
  repaymentType?: RepaymentTypes;
  /** The contract of the credit line ends with the repayment. */
  closeContract?: boolean;
  reasonRepayment?: string;
  justification?: string;
  clientComment?: string;
  creditDocNumber?: string;
  creditDocId?: DocumentId;
  trancheId?: DocumentId;
  /**
   * This text and the next two are for display only. They stay empty until `fromDto` fills them,
   * and `toDto` doesn't send them.
   */
  repaymentTypeStr = '';
  repaymentDateStr = '';
  parsedAccountNumber = '';

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.credit_prior_repayment);
    this.Title = 'Заявка на досрочное погашение';
    const { copy, create, update, view } = DocumentActions;
    this.offActions = [DocumentActions.cancel, DocumentActions.delete, create, view, copy, update];
  }

  /**
   * Gives 'RUR' when the claim has no currency code or the map has no entry for it. The form uses
   * the same map to get `currCode` from the credit's currency.
   */
  get CurrCodeIso(): string {
    return Constants.BaseCode[this.currCode ?? ''] ?? 'RUR';
  }

  override fromDto(dto: DocumentBaseDto & CreditEarlyRepaymentDto): void {
    super.fromDto(dto);
    this.amount = dto.amount;
    this.currCode = dto.currCode;
    this.accountId = dto.accountId;
    this.accountNumber = dto.accountNumber;
    this.changeSchedule = dto.changeSchedule;
    this.repaymentDate = dto.repaymentDate;
    // `getRepaymentType` reads `changeSchedule` from the model, so that field has to be assigned
    // before this line.
    this.repaymentType = this.getRepaymentType(dto.repaymentType);
    this.closeContract = dto.closeContract === 'true';
    this.justification = dto.justification;
    this.clientComment = dto.clientComment;
    this.creditDocId = dto.creditDocId;
    this.trancheId = dto.trancheId;
    // The tranche's number goes first, and `||` makes an empty one fall back to the credit's
    // number as well.
    this.creditDocNumber = dto.trancheDocNumber || dto.creditDocNumber;
    // The text depends on both `repaymentType` and `closeContract`, so it can't be made any
    // earlier.
    this.repaymentTypeStr = this.getRepaymentTypeStr();
    // `repaymentDate` keeps the wire text, so sending the claim again doesn't alter it.
    this.repaymentDateStr = formatDateTostring(readBankDate(this.repaymentDate));
    this.parsedAccountNumber = parseAccountNumber(this.accountNumber);
  }

  /**
   * The claim's own keys are spread last and replace those of the base class, even where their
   * value is undefined. For example, `partial_term` is sent as 'PARTIAL' with the schedule change
   * 'TERM', while `full` is sent as 'FULL' with no schedule change.
   */
  override toDto(): object {
    const claim: CreditEarlyRepaymentDto = {
      amount: this.amount,
      currCode: this.currCode,
      accountId: this.accountId,
      changeSchedule: this.repaymentType && scheduleChanges[this.repaymentType],
      repaymentDate: this.repaymentDate,
      repaymentType: this.repaymentType === RepaymentTypes.full ? 'FULL' : 'PARTIAL',
      closeContract: this.closeContract,
      reasonRepayment: this.reasonRepayment,
      justification: this.justification,
      clientComment: this.clientComment,
      clientId: this.clientId,
      creditDocId: this.creditDocId,
      trancheId: this.trancheId,
    };
    return { ...super.toDto(), ...claim };
  }

  /**
   * Joins the two wire values back into one kind: 'PARTIAL' with 'TERM' gives `partial_term`. An
   * unknown type or schedule change gives undefined, and the type's text is then empty.
   */
  getRepaymentType(type?: string): RepaymentTypes | undefined {
    if (type === 'FULL') return RepaymentTypes.full;
    // Without the check for an empty `changeSchedule`, the search below would compare undefined
    // with undefined and return `full`, the one kind that has no entry in `scheduleChanges`.
    if (type !== 'PARTIAL' || !this.changeSchedule) return undefined;
    return Object.values(RepaymentTypes).find((kind) => scheduleChanges[kind] === this.changeSchedule);
  }

  getRepaymentTypeStr(): string {
    if (!this.repaymentType) return '';
    // Closing the contract is mentioned for a full repayment only, even if the flag is set on a
    // partial one.
    const isClosing = this.repaymentType === RepaymentTypes.full && this.closeContract;
    return RepaymentTypesStr[this.repaymentType] + (isClosing ? ' с закрытием договора' : '');
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // The form sends a full repayment without an amount. A zero is turned into undefined too, so
    // both reach the base class in the same way.
    return super.createDetailsTable([
      ['Тип погашения', this.repaymentTypeStr, 'always'],
      ['Номер договора', this.creditDocNumber],
      ['Сумма', { amount: this.amount || undefined, currencyISO: this.CurrCodeIso }],
      ['Дата погашения', this.repaymentDateStr, 'always'],
      ['Счет списания', this.parsedAccountNumber, 'always'],
      ['Дата создания', this.DocDate, 'always'],
    ]);
  }

  /** The sum that is taken from the account, if the claim contains it. */
  override getSuccessTitle(): string | undefined {
    // A full repayment has no amount of its own, so it gets the base class's title even after it
    // has been sent.
    if (!this._isSent || !this.amount) return super.getSuccessTitle();
    return `- ${amountToPrintable(this.amount, this.CurrCodeIso, false)}`;
  }

  override getSuccessSubTitle(): string | undefined {
    // The number is put into markup, so it has to be escaped. Its trailing space belongs to the
    // inserted part: without a number, just one space remains in the sentence.
    const number = this.DocNumber ? `№${escapeHtml(this.DocNumber)} ` : '';
    return this._isSent ? `Заявка <b>${number}</b>на досрочное погашение подписана и отправлена в банк` : undefined;
  }

  override createSuccessInfo(): OfferPurchaseDetailViewModel[] {
    const rows: [title: string, body: string | undefined, cssClass?: string][] = [
      ['Дата', formatDateTostring(this.DocDate)],
      ['Счет списания', this.parsedAccountNumber],
      ['Тип погашения', this.repaymentTypeStr, 'textBold'],
      ['Номер договора', this.creditDocNumber],
      ['Сумма', this.amount ? amountToPrintable(this.amount, this.CurrCodeIso, false) : undefined],
      ['Дата погашения', this.repaymentDateStr],
    ];
    // Rows with an empty or undefined body are dropped, so a full repayment without an amount
    // shows no «Сумма» row.
    return rows
      .filter(([, body]) => body)
      .map(([title, body, cssClass]) => new OfferPurchaseDetailViewModel(title, body, DetailTypes.PlainText, undefined, cssClass));
  }

  override getSuccessButtons(): DocumentSuccessSendButtonViewModel[] {
    const iconName = DocumentSuccessSendIconEnum.Print;
    return [new DocumentSuccessSendButtonViewModel({ id: 'print', title: 'Скачать заявку', action: 'download', iconName })];
  }
}
