/*
 * Holds the state of one phone registration and translates it to and from the bank's messages. The
 * order matters: the PIN parameters come first, then the PIN is set and registered, and the answer
 * brings the document id and confirmation data that the confirm request needs. The `to…` methods
 * read the model, while the `from…` methods change it in place and return it for chaining.
 */
import { DeviceInfo } from 'corvane/core/platform/platform-mobile.service';
import { encrypt } from 'corvane/core/utils/encrypt';
import {
  ConfirmationModel,
  ConfirmDataDto,
  confirmationTypeResponseToSecurityModel,
  ConfirmResultDto,
  readConfirmResult,
} from 'corvane/security/confirmation/confirmation-mapping';
import { OtpSecurityModel } from 'corvane/security/core/otp-security.model';
import { SecurityModel } from 'corvane/security/core/security.model';

/** The bank's requirements for a PIN. */
export interface PinParamsDto {
  length?: string;
  allowedSymbols?: string;
  hashAlgorithm?: string;
  salt?: string;
}

export interface PinParamsRequestDto {
  device_id: string;
}

export interface RegisterPinRequestDto {
  device_id: string;
  device_name: string;
  salted_pin: string;
  /** Asks for another confirmation code for the same registration. */
  resend?: true;
  /**
   * Sent together with `type` and `resend`, and left out of a first registration.
   */
  doc_id?: string;
  type?: string;
}

export interface RegisterPinDto {
  docId: string;
  confirmData: ConfirmDataDto;
}

export interface ConfirmPinRequestDto {
  docId?: string;
  deviceId: string;
  type?: string;
  result: string;
  tokenId?: string;
}

export interface ConfirmPinDto extends ConfirmResultDto {
  sysuser?: string;
}

/** The registration of a phone and its PIN with the bank. */
export class CreatePinModel {
  Length = 0;
  AllowedSymbols = '';
  HashAlgorithm?: string;
  Salt?: string;
  Pin = '';
  DocId?: string;
  ConfirmData?: SecurityModel;
  SysUsername?: string;

  constructor(public DeviceInfo: Pick<DeviceInfo, 'deviceId' | 'deviceName'>) {}

  toGetPramsDto(): PinParamsRequestDto {
    return { device_id: this.DeviceInfo.deviceId };
  }

  fromGetParamsDto({ length, allowedSymbols, hashAlgorithm, salt }: PinParamsDto): this {
    // The length arrives as text: '4' gives 4, while a missing or unreadable value gives NaN and
    // so 0.
    this.Length = parseInt(length ?? '', 10) || 0;
    this.AllowedSymbols = allowedSymbols ?? '';
    this.HashAlgorithm = hashAlgorithm;
    this.Salt = salt;
    return this;
  }

  toRegisterDto(): RegisterPinRequestDto {
    const { deviceId, deviceName } = this.DeviceInfo;
    const dto = { device_id: deviceId, device_name: deviceName, salted_pin: this.getSaltedPin() };
    // Both fields are filled by fromRegisterDto, so the first call sends a plain registration and
    // a later call on the same model a resend. The salted PIN goes along each time.
    return this.DocId && this.ConfirmData ? { ...dto, resend: true, doc_id: this.DocId, type: this.ConfirmData.Type } : dto;
  }

  fromRegisterDto({ docId, confirmData }: RegisterPinDto): this {
    this.DocId = docId;
    // Replaces the object, so a form built from the earlier ConfirmData no longer belongs to this
    // model.
    this.ConfirmData = createSecurityModelFromDto(confirmData);
    return this;
  }

  /**
   * The input must already be in ConfirmData, or `result` is an empty string. The token id is
   * added just for an OtpSecurityModel with a selected token.
   */
  toConfirmDto(): ConfirmPinRequestDto {
    const { ConfirmData: confirmation, DeviceInfo, DocId } = this;
    return {
      docId: DocId,
      deviceId: DeviceInfo.deviceId,
      type: confirmation?.Type,
      result: confirmation?.Input ?? '',
      ...(confirmation instanceof OtpSecurityModel && confirmation.SelectedToken ? { tokenId: confirmation.SelectedToken.Id } : {}),
    };
  }

  fromConfirmDto(dto: ConfirmPinDto): this {
    // Updates the existing object, so callers who hold a reference to it, such as
    // ConfirmPhoneComponent, see the result.
    if (this.ConfirmData) mapSecurityModelFromConfirmResultDto(this.ConfirmData, dto);
    this.SysUsername = dto.sysuser;
    return this;
  }

  getSaltedPin(): string {
    // Needs the PIN, and the salt from fromGetParamsDto, to be set first. `||` also replaces an
    // empty algorithm name with 'md5'.
    return encrypt(this.Pin, this.HashAlgorithm || 'md5', this.Salt);
  }
}

export function createSecurityModelFromDto(confirmData: ConfirmDataDto): SecurityModel {
  return confirmationTypeResponseToSecurityModel(new ConfirmationModel(), confirmData).SecurityModel;
}

/**
 * Changes the given model and returns the same object, not a copy.
 */
export function mapSecurityModelFromConfirmResultDto(model: SecurityModel, result: ConfirmResultDto): SecurityModel {
  readConfirmResult(model, result);
  return model;
}
