/*
 * Turns the received lists of choices into one object for the form. Contracts and persons go
 * through the `prepareData` of their models, while the two lists of `ConfEntry` are passed on as
 * they came.
 */
import { DealPassDto, DealPassModel } from '../contracts/deal-pass.model';
import { EntitledPersonDto, EntitledPersonModel } from '../entitled-person.model';

export interface ConfEntry {
  code: string;
  description: string;
}

export interface InqConfEntriesDto {
  dealPassList?: DealPassDto[];
  entitledPeople?: EntitledPersonDto[];
  confDocEntries?: { confDocTypeEntries?: ConfEntry[]; deliveryTypeEntries?: ConfEntry[] };
}

/** The lists from which the user chooses in a certificate of supporting documents. */
export class InqConfEntriesModel {
  DealPass?: DealPassModel[];
  Persons?: EntitledPersonModel[];
  /** Kinds of supporting documents. */
  ConfDocTypes?: ConfEntry[];
  DeliveryTypes?: ConfEntry[];

  /**
   * Without a DTO the lists stay undefined. The last two also do so when `confDocEntries` is
   * absent, so a reader has to allow for that.
   */
  constructor(dto?: InqConfEntriesDto | null) {
    if (!dto) return;
    this.DealPass = DealPassModel.prepareData(dto.dealPassList);
    this.Persons = EntitledPersonModel.prepareData(dto.entitledPeople);
    this.ConfDocTypes = dto.confDocEntries?.confDocTypeEntries;
    this.DeliveryTypes = dto.confDocEntries?.deliveryTypeEntries;
  }
}
