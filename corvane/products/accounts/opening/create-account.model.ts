import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentRequestOpenAccModel } from 'corvane/document/models/document-request-open-acc.model';
import { CreateAccountDto } from './create-account.dto';

/** A claim to open an account. All its fields are texts. */
export class CreateAccountModel extends DocumentRequestOpenAccModel {
  /** "1" for roubles, "2" for another currency. */
  RequestType?: string;
  CurrTypeId?: string;
  /** "1" when no service package is chosen. */
  StandardTarif?: string;
  PacketId?: string;
  PacketProlong?: string;
  Option_1?: string;
  Option_1_code?: string;
  Option_1_absId?: string;
  option_1_number?: string;
  Option_3?: string;
  Option_3_code?: string;
  Option_3_absId?: string;
  StatementOrder?: string;
  OfficeCode?: string;
  CommissAccount?: string;
  /** Some banks add the number of the new account. */
  OpenedAccount?: string;

  constructor() {
    super();
    // A claim can't be copied, as the prices of the packages may have changed.
    this.offActions.push(DocumentActions.copy);
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const claim = dto as CreateAccountDto;
    this.RequestType = claim.requestType;
    this.CurrTypeId = claim.currTypeId;
    this.StandardTarif = claim.standardTarif;
    this.PacketId = claim.packetId;
    this.PacketProlong = claim.packetProlong;
    this.Option_1 = claim.option1;
    this.Option_1_code = claim.option1Code;
    this.Option_1_absId = claim.option1AbsId;
    this.option_1_number = claim.option1Number;
    this.Option_3 = claim.option3;
    this.Option_3_code = claim.option3Code;
    this.Option_3_absId = claim.option3AbsId;
    this.StatementOrder = claim.statementOrder;
    this.OfficeCode = claim.officeCode;
    this.CommissAccount = claim.commissAccount;
    this.OpenedAccount = claim.openedAccount;
  }

  /** The ids of the options that are ordered with the package. */
  get OptionIds(): string[] {
    return [this.Option_1_absId, this.Option_3_absId].flatMap((id) => id || []);
  }

  override toDto(): object {
    const claim: CreateAccountDto = {
      requestType: this.RequestType,
      currTypeId: this.CurrTypeId,
      standardTarif: this.StandardTarif,
      packetId: this.PacketId,
      packetProlong: this.PacketProlong,
      option1: this.Option_1,
      option1Code: this.Option_1_code,
      option1AbsId: this.Option_1_absId,
      option1Number: this.option_1_number,
      option3: this.Option_3,
      option3Code: this.Option_3_code,
      option3AbsId: this.Option_3_absId,
      statementOrder: this.StatementOrder,
      officeCode: this.OfficeCode,
      commissAccount: this.CommissAccount,
    };
    return { ...super.toDto(), ...claim };
  }
}
