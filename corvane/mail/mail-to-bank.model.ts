import { getNowDateOnlyString } from 'corvane/core/utils/date-format.utils';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';

/** Files of a letter, with the code of the kind of document that they are. */
export interface CreditAttachmentModel {
  file?: File | File[] | null;
  fileTypeCode?: string;
}

export interface MailToBankDto {
  id?: DocumentId;
  caption?: string;
  description?: string;
  parentId?: DocumentId;
  mailType?: string;
  sectionId?: string;
  mailSender?: string;
  category?: string;
  subcategory?: string;
  isPersonalDataAccept?: boolean;
  docDate?: string;
}

/** A letter that the company writes to the bank. */
export class MailToBankModel extends DocumentBaseModel {
  Caption?: string;
  Description?: string;
  /** The code of its type in the bank's dictionary. */
  MailType?: string;
  SectionId?: string;
  /** The person at the company who is responsible for the letter. */
  MailSender?: string;
  Category?: string;
  SubCategory?: string;
  /** The files that are uploaded with the letter. */
  AttachmentsFiles: CreditAttachmentModel[] = [];
  isPersonalDataAccept = false;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.mail2bank);
    this.Attachments = [];
  }

  override fromDto(dto: MailToBankDto): void {
    this.Caption = dto.caption;
    this.Description = dto.description;
    this.MailType = dto.mailType;
    this.SectionId = dto.sectionId;
    this.ParentId = dto.parentId;
    this.MailSender = dto.mailSender;
    this.Category = dto.category;
    this.SubCategory = dto.subcategory;
  }

  /** The date of a letter is that of its last change. */
  override toDto(): MailToBankDto {
    const optional: MailToBankDto = {
      parentId: this.ParentId,
      mailType: this.MailType,
      sectionId: this.SectionId,
      mailSender: this.MailSender,
      category: this.Category,
      subcategory: this.SubCategory,
      isPersonalDataAccept: this.isPersonalDataAccept,
    };
    return {
      ...super.toDto(),
      caption: this.Caption,
      description: this.Description,
      ...Object.fromEntries(Object.entries(optional).filter(([, value]) => value)),
      docDate: getNowDateOnlyString(),
    };
  }
}
