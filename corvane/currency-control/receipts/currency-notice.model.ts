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
  /** A letter code, where the bank gives it. */
  currency?: string;
  amount?: string | number;
  accNumber?: string;
  corrName?: string;
  /** Of the contract under which the money has come. */
  psNumber?: string;
  /** By when the company has to answer. */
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

/** The bank's word that money has come of which currency control wants to know more. */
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
  /** It says what is to become of the money, and waits for signatures or for the bank. */
  Order?: DocumentBaseModel;
  /** It tells currency control of the money; whatever the bank has refused doesn't count. */
  Information?: DocumentBaseModel;
  /** What answers the notice. */
  ActionButtons: ButtonViewModel[] = [];

  constructor(type: NoticeType) {
    super(DocumentModules.rozuvoz_curr, type);
    this.Title = titles[type];
  }

  /** The company hasn't yet said what is to become of the money. */
  get IsOpen(): boolean {
    return this.Actions.includes('write_off');
  }

  /** The bank still waits for an answer. Rubles only have to be explained. */
  get IsAwaited(): boolean {
    return this.DocType === DocumentTypes.transfer_to_transit
      ? this.IsOpen
      : !this.Information || isWithAuthor(this.Information.Status.Status);
  }

  /** What the notice asks for. */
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
