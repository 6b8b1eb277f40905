/*
 * Holds two records about notices by SMS: the phone of an account, which can be changed, copied
 * and turned into a request, and a claim whose fields are read once from its DTO.
 */
import { DocumentIdentity, DocumentIdentityDto } from 'corvane/document/core/document-identity';
import { SmsInformationSchemaTypes } from 'corvane/products/accounts/enums/sms-informing';

export interface AccountPhoneDto {
  smsInformationPhone?: string;
  smsInformationSchema?: string;
}

/** The phone that gets notices about an account by SMS. */
export class PhoneModel {
  IsEmpty = false;
  IsNew = false;
  IsLoad = false;
  SmsInformPhone?: string;
  SmsInformStatus?: string;

  constructor(
    public AccId: string,
    public readonly Source?: AccountPhoneDto,
  ) {
    this.SmsInformPhone = Source ? Source.smsInformationPhone : '';
    this.IsNew = !Source;
    // The Full schema counts as empty even when the source names a phone, so IsEmpty says nothing
    // about SmsInformPhone.
    this.IsEmpty = !Source || Source.smsInformationSchema === SmsInformationSchemaTypes.Full;
  }

  toDto(): object {
    // Consent is sent as a fixed true, as no field of the model holds it.
    return { accId: this.AccId, smsInformPhone: this.SmsInformPhone, smsInformStatus: this.SmsInformStatus, agreeRules: true };
  }

  /**
   * The copy has a new PhoneModel as its prototype. Fields left out of the argument are read from
   * there, so they start again from Source.
   */
  clone(fields: Partial<PhoneModel> = this): PhoneModel {
    return Object.assign(Object.create(new PhoneModel(this.AccId, this.Source)) as PhoneModel, fields);
  }
}

export interface SmsInformDto extends DocumentIdentityDto {
  docDate?: string;
  docNumber?: string;
  fullname?: string;
  accId?: string;
  smsInformStatus?: string;
  smsInformPhoneNew?: string;
  smsInformPhone?: string;
  agreeRules?: string;
  errorMessage?: string;
  status?: string;
}

/** A claim for SMS informing as a row of a list. */
export class SmsInformModel {
  /**
   * These fields rely on the constructor's parameter being assigned before they are initialised.
   */
  readonly Id = this._dto.id;
  readonly DocDate = this._dto.docDate;
  readonly DocNumber = this._dto.docNumber;
  readonly Fullname = this._dto.fullname;
  readonly AccId = this._dto.accId;
  readonly SmsInformStatus = this._dto.smsInformStatus;
  readonly SmsInformPhoneNew = this._dto.smsInformPhoneNew;
  readonly SmsInformPhone = this._dto.smsInformPhone;
  /**
   * Only the exact text 'true' counts; a missing value gives false.
   */
  readonly AgreeRules = this._dto.agreeRules === 'true';
  readonly ErrorMessage = this._dto.errorMessage;
  readonly Status = this._dto.status;
  readonly DocumentIdentity = DocumentIdentity.fromDto(this._dto);

  constructor(private readonly _dto: SmsInformDto) {}
}
