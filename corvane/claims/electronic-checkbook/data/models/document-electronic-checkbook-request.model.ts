/*
 * Represents a request to connect or disconnect the electronic checkbook and converts it from and
 * to the bank's record. The action type determines the title, in the constructor as well as after
 * reading a record. Assigning the action type elsewhere would leave the old title in place.
 */
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentTransferBaseModel } from 'corvane/document/models/document-transfer-base.model';
import { ElectronicCheckbookActionType } from '../enums/electronic-checkbook-action-type.enum';

export interface ElectronicCheckbookRequestDto {
  accId?: string;
  accNumber?: string;
  actionType?: ElectronicCheckbookActionType;
}

const titles: Record<ElectronicCheckbookActionType, string> = {
  [ElectronicCheckbookActionType.CREATE]: 'Заявление на подключение услуги «Электронный чек»',
  [ElectronicCheckbookActionType.DELETE]: 'Заявление на отключение услуги «Электронный чек»',
};

/** A claim that connects an account to the electronic checkbook, or disconnects it. */
export class DocumentElectronicCheckbookRequestModel extends DocumentTransferBaseModel {
  constructor(public ActionType = ElectronicCheckbookActionType.CREATE) {
    super(DocumentModules.rozuvoz, DocumentTypes.electronic_checkbook_request);
    this.Title = titles[ActionType];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { CREATE, DELETE } = ElectronicCheckbookActionType;
    // `String` makes a numeric 0 count as '0'. Anything else, a missing action type included, is
    // read as a connection.
    this.ActionType = String((dto as ElectronicCheckbookRequestDto).actionType) === DELETE ? DELETE : CREATE;
    this.Title = titles[this.ActionType];
  }

  /**
   * The spread comes first, so the account number and action type given here win over the base
   * class's keys.
   */
  override toDto(noDocType = false): object {
    return { ...super.toDto(noDocType), accNumber: this.AccNumber, actionType: this.ActionType };
  }
}
