import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AttachmentDto, AttachmentModel } from 'corvane/document/models/attachment.model';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { MailActions } from './mail.enums';

/** The bank's fields of a letter, in addition to those of every document. */
export interface MessageDto extends DocumentBaseDto {
  caption?: string;
  description?: string;
  formatedDescription?: string;
  mailType?: string | number;
  category?: string;
  subcategory?: string;
  sectionId?: string;
  mailSender?: string;
  comment?: string;
  createstamp?: string;
  attachment?: AttachmentDto | AttachmentDto[];
  /** The letter has been answered. */
  hasAnswer?: boolean | string;
}

/** A letter to the bank or from it. */
export class MessageModel extends DocumentBaseModel {
  Caption = '';
  Description = '';
  /** The same text with markup, if the bank sends it. */
  FormatedDescription?: string;
  /** The code of its type in the bank's dictionary, and the name of that type. */
  MailType?: string;
  Type = '';
  Category?: string;
  SubCategory?: string;
  SectionId?: string;
  /** The person at the company who is responsible for the letter. */
  MailSender?: string;
  /** The bank's comment on the status. */
  Comment?: string;
  CreateStamp?: Date;
  /** The user has read the letter. Always true for the company's own letters. */
  IsReaded = true;
  /** The letter was written by the company. */
  IsSource = false;
  HasAnswer = false;

  constructor({ DocModule, DocType }: DocumentIdentity, dto?: MessageDto) {
    super(DocModule, DocType);
    if (dto) this.fromDto(dto);
  }

  get CreateDate(): string {
    return formatDateTostring(this.CreateStamp);
  }

  /** Also true for a signed letter that only has to be sent. */
  get CanSend(): boolean {
    return this.Actions.includes(MailActions.sign_and_send) || this.Actions.includes(MailActions.send);
  }

  /** For users who may sign, but not send. */
  get CanOnlySign(): boolean {
    return this.Actions.includes(MailActions.sign_on_client) && !this.Actions.includes(MailActions.sign_and_send);
  }

  override fromDto(dto: MessageDto): void {
    super.fromDto(dto);
    this.Caption = dto.caption ?? '';
    this.Description = dto.description ?? '';
    this.FormatedDescription = dto.formatedDescription;
    this.MailType = dto.mailType ? String(dto.mailType) : undefined;
    this.Category = dto.category;
    this.SubCategory = dto.subcategory;
    this.SectionId = dto.sectionId;
    this.MailSender = dto.mailSender;
    this.Comment = dto.comment || this.DeclineInfo;
    this.CreateStamp = readBankDate(dto.createstamp ?? dto.docDate ?? '') ?? undefined;
    this.Attachments = AttachmentModel.prepareData(assertArray<AttachmentDto>(dto.attachment), this.Id);
    this.IsSource = this.DocType === DocumentTypes.mail2bank;
    // A letter from the bank stays "sent" until the user has read it.
    this.IsReaded = this.IsSource || this.Status.Status !== DocumentStatuses.send;
    this.HasAnswer = isSet(dto.hasAnswer);
  }
}
