import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { isWithAuthor } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

export interface CurrencyNoticeDto extends DocumentBaseDto {
  receiptDate?: string;
  /** A number code. */
  currCode?: string;
  /** A letter code; the bank may omit it. */
  currency?: string;
  amount?: string | number;
  accNumber?: string;
  corrName?: string;
  /** The unique number of the contract under which the money was received. */
  psNumber?: string;
  /** The date by which the company has to answer. */
  answerUntil?: string;
}

export type NoticeType = DocumentTypes.receipt_non_residents | DocumentTypes.transfer_to_transit;

const titles: Record<NoticeType, string> = {
  [DocumentTypes.receipt_non_residents]: 'Поступление от нерезидента',
  [DocumentTypes.transfer_to_transit]: 'Зачисление на транзитный счёт',
};

const actionTitles: Partial<Record<string, string>> = {
  write_off: 'Распорядиться средствами',
  inq_curr: 'Сведения о валютных операциях',
  inq_curr_from_type: 'Сведения о валютных операциях',
  print: 'Распечатать',
};

/** The bank's notice about a receipt for which currency control needs more information. */
export class CurrencyNoticeModel extends DocumentBaseModel {
  ReceiptDate?: Date;
  CurrCode?: string;
  Currency?: string;
  Amount = 0;
  AccNumber?: string;
  CorrName?: string;
  PsNumber?: string;
  AnswerUntil?: Date;
  Visible = true;
  /** The order for the received money, while it waits for signatures or for the bank. */
  Order?: DocumentBaseModel;
  /** The company's information about the receipt, unless the bank has refused it. */
  Information?: DocumentBaseModel;
  /** The actions with which the user answers the notice. */
  ActionButtons: ButtonViewModel[] = [];

  constructor(type: NoticeType) {
    super(DocumentModules.rozuvoz_curr, type);
    this.Title = titles[type];
  }

  /** The company still has to give an order for the money. */
  get IsOpen(): boolean {
    return this.Actions.includes('write_off');
  }

  /** The bank still waits for an answer. Rubles only need information, not an order. */
  get IsAwaited(): boolean {
    return this.DocType === DocumentTypes.transfer_to_transit
      ? this.IsOpen
      : !this.Information || isWithAuthor(this.Information.Status.Status);
  }

  /** The action that the notice needs next. */
  get Answer(): string | undefined {
    const asked = this.IsOpen ? 'write_off' : 'inq_curr';
    return this.ActionButtons.find(({ Action }) => Action === asked)?.Action;
  }

  setOrder(orders: DocumentBaseModel[]): void {
    this.Order = orders.find(({ ParentId }) => String(ParentId) === String(this.Id));
    const answer = this.ActionButtons.find(({ Action }) => Action === 'write_off');
    if (this.Order && answer) answer.Title = 'Открыть распоряжение';
  }

  override fromDto(dto: CurrencyNoticeDto): void {
    super.fromDto(dto);
    this.ReceiptDate = parseDate(dto.receiptDate) ?? this.DocDate;
    this.CurrCode = dto.currCode;
    this.Currency = dto.currency;
    this.Amount = parseNumber(dto.amount);
    this.AccNumber = dto.accNumber;
    this.CorrName = dto.corrName;
    this.PsNumber = dto.psNumber;
    this.AnswerUntil = parseDate(dto.answerUntil) ?? undefined;
    this.ActionButtons = this.Actions.flatMap((action, index) => {
      const title = actionTitles[action];
      return title ? new ButtonViewModel(action, title, index) : [];
    });
  }
}
