/*
 * Holds a contact person as a document and translates between the server's lower-case fields and
 * the model's own. `fromDto` and `toDto` mirror each other, and the edit form relies on that pair
 * to copy a person. A new field therefore has to be added to both, or it is lost in the copy and
 * on saving.
 */
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';

export interface EntitledPersonDto {
  /** Empty for a new person. */
  id?: DocumentId;
  fio?: string;
  phone?: number | string;
  fioLatin?: string;
  position?: string;
  responsibilities?: string;
  fax?: string;
}

/** A contact person whom the company has named to the bank. */
export class EntitledPersonModel extends DocumentBaseModel {
  Fio?: string;
  Phone?: string;
  FioLatin?: string;
  Position?: string;
  Responsibilities?: string;
  Fax?: string;

  constructor(data?: EntitledPersonDto) {
    super(DocumentModules.rozuvoz, DocumentTypes.entitled_person);
    // Runs after `super`, once this class's own fields are set up. Without data the person stays
    // blank, ready for creation.
    if (data) this.fromDto(data);
  }

  override fromDto(data: EntitledPersonDto): void {
    super.fromDto(data);
    this.Id = data.id;
    this.Fio = data.fio;
    // A phone may come as a number, while the form works with text: 79000000000 becomes
    // "79000000000". The check keeps a missing phone from turning into the text "undefined".
    this.Phone = data.phone === undefined ? undefined : String(data.phone);
    this.FioLatin = data.fioLatin;
    this.Position = data.position;
    this.Responsibilities = data.responsibilities;
    this.Fax = data.fax;
  }

  override toDto(): EntitledPersonDto {
    return {
      id: this.Id,
      fio: this.Fio,
      phone: this.Phone,
      fioLatin: this.FioLatin,
      position: this.Position,
      responsibilities: this.Responsibilities,
      fax: this.Fax,
    };
  }
}
