import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

export interface RecipientDto {
  id?: number | string;
  fullName?: string;
  birthdate?: string;
  resident?: string;
  docTypeId?: number | string;
  docSer?: string;
  docNum?: string;
  docIssueBy?: string;
  docIssueDate?: string;
  docDepCode?: string;
  /** Only for people who pay in cash. */
  birthPlace?: string;
  address?: string;
  phone?: string;
}

/** A person who may receive cash from a company's account or pay it in. */
export class RecipientModel {
  Id?: number | string;
  RecipientFullName?: string;
  RecipientBirthdate?: Date | null;
  /** The code of the person's country in the country dictionary; "643" means a resident. */
  RecipientResident?: string;
  RecipientDocTypeId?: number | string;
  RecipientDocSer?: string;
  RecipientDocNum?: string;
  RecipientDocIssueBy?: string;
  RecipientDocIssueDate?: Date | null;
  RecipientDocDepCode?: string;
  RecipientBirthplace?: string;
  RecipientAddress?: string;
  RecipientPhone?: string;

  constructor(dto?: RecipientDto | null) {
    if (!dto) return;
    this.Id = dto.id;
    this.RecipientFullName = dto.fullName;
    this.RecipientBirthdate = parseDate(dto.birthdate);
    this.RecipientResident = dto.resident;
    this.RecipientDocTypeId = dto.docTypeId;
    this.RecipientDocSer = dto.docSer;
    this.RecipientDocNum = dto.docNum;
    this.RecipientDocIssueBy = dto.docIssueBy;
    this.RecipientDocIssueDate = parseDate(dto.docIssueDate);
    this.RecipientDocDepCode = dto.docDepCode;
    this.RecipientBirthplace = dto.birthPlace;
    this.RecipientAddress = dto.address;
    this.RecipientPhone = dto.phone;
  }

  static prepareData(list?: RecipientDto[] | null): RecipientModel[] {
    return (list ?? []).map((dto) => new RecipientModel(dto));
  }

  /** The person as an item to choose; forms read the person from `RelatedData`. The document tells people with the same name apart. */
  createSeletItem(): SelectItemModel {
    const document = [this.RecipientDocSer, this.RecipientDocNum].filter(Boolean).join(' ');
    return new SelectItemModel(this.Id, this.RecipientFullName ?? '', document, undefined, this);
  }
}
