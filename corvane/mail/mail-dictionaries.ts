import { assertArray } from 'corvane/core/utils/array.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DictionaryBaseModel, DictionaryItemDto } from 'corvane/dictionary/dictionary-base.model';
import type { MailTypeDirectory } from './mail.enums';

/** A document that goes with letters of a type. */
export interface LetterDocumentDto {
  code: string;
  name: string;
}

export interface MailTypeDto extends DictionaryItemDto {
  velmoraMailType?: MailTypeDirectory;
  prohibitionReplay?: boolean | string;
  prohibitionEditing?: boolean | string;
  prohibitionAddingAttachments?: boolean | string;
  replyMessageTypeCode?: string;
  replyMessageSubject?: string;
  replyMessageText?: string;
  document?: LetterDocumentDto | LetterDocumentDto[];
  subject?: string | string[];
  keyPhrase?: string | string[];
}

/** A type of letters with the bank's rules and texts for it. */
export class DictionaryMailTypeModel extends DictionaryBaseModel {
  /** Whether such letters go to the bank or come from it. */
  VelmoraMailType?: MailTypeDirectory;
  ProhibitionReplay: boolean;
  ProhibitionEditing: boolean;
  ProhibitionAddingAttachments: boolean;
  ReplyMessageTypeCode?: string;
  ReplyMessageSubject?: string;
  ReplyMessageText?: string;
  /** The kinds of documents that can be attached; the bank wants to know the kind of each. */
  Documents: LetterDocumentDto[];
  /** The subjects to choose from; when empty, the user writes their own. */
  Subjects: string[];
  /** A subject that contains one of these phrases points to this type. */
  KeyPhrases: string[];

  constructor(dto: MailTypeDto) {
    super(dto);
    this.VelmoraMailType = dto.velmoraMailType;
    this.ProhibitionReplay = isSet(dto.prohibitionReplay);
    this.ProhibitionEditing = isSet(dto.prohibitionEditing);
    this.ProhibitionAddingAttachments = isSet(dto.prohibitionAddingAttachments);
    this.ReplyMessageTypeCode = dto.replyMessageTypeCode;
    this.ReplyMessageSubject = dto.replyMessageSubject;
    this.ReplyMessageText = dto.replyMessageText;
    this.Documents = assertArray<LetterDocumentDto>(dto.document);
    this.Subjects = assertArray<string>(dto.subject);
    this.KeyPhrases = assertArray<string>(dto.keyPhrase);
  }
}

export interface MailCategoryDto {
  name: string;
  code: string;
  order: number;
}

export interface MailSubcategoryDto extends MailCategoryDto {
  category: MailCategoryDto | MailCategoryDto[];
  /** A hint for the user before they write. */
  text?: string;
}

export interface MailTypeNewDto extends DictionaryItemDto {
  subcategory?: MailSubcategoryDto | MailSubcategoryDto[];
}

/** A category and subcategory by which the user finds a type of letters. */
export class DictionaryMailTypeNewModel extends DictionaryBaseModel {
  subcategory: MailSubcategoryDto[];

  constructor(dto: MailTypeNewDto) {
    super(dto);
    this.subcategory = assertArray(dto.subcategory);
  }
}

/** A department to which a letter can be addressed. */
export class BankSectionModel extends DictionaryBaseModel {}
