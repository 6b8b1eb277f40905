import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { isCryptoType, needsUserInput, toSecurityType } from 'corvane/security/core/security-type-groups';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { isRenewalOpen } from './renewal-window';

export interface CertificateDto {
  id: string;
  cryptoTypeCode: string;
  inn?: string;
  company?: string;
  libId?: string;
  serial?: string;
  hexSerial?: string;
  issuerName?: string;
  subjectName?: string;
  validFrom?: string;
  validTo?: string;
  isTemporary?: boolean | string;
  status?: string;
  deviceId?: string;
  paycontrolConfirmed?: boolean | string;
  regenerateDisabled?: boolean | string;
}

/** One of the user's certificates, or a signature that was made with one. */
export class CertificateModel {
  Id = '';
  Inn?: string;
  /** The id of the certificate's crypto library. */
  LibId?: string;
  CryptoTypeCode = SecurityTypes.NONE;
  Serial?: string;
  HexSerial?: string;
  IssuerName?: string;
  SubjectName?: string;
  ValidFrom?: Date;
  ValidTo?: Date;
  ValidFromString = '';
  ValidToString = '';
  IsTemporary = false;
  Status?: string;
  /** The serial of the token that holds the key. */
  DeviceId?: string;
  PaycontrolConfirmed?: boolean;
  NeedUserInput = false;
  Company?: string;
  IsCrypto = false;
  /** The bank doesn't allow a renewal. */
  RegenerateDisabled?: boolean;

  /** Only set for a signature. */
  SignId?: string;
  CreateStamp?: string;
  SignValid?: boolean | string;

  /** True when the certificate ends soon or has ended, so that it can be renewed. */
  checkCertExpiration(): boolean {
    return isRenewalOpen(this.ValidTo);
  }

  copy(): CertificateModel {
    return Object.assign(new CertificateModel(), this);
  }
}

export function cryptoListResponseToCertificateModel(dto: CertificateDto): CertificateModel {
  const { paycontrolConfirmed } = dto;
  const type = toSecurityType(dto.cryptoTypeCode) ?? SecurityTypes.NONE;
  return Object.assign(new CertificateModel(), {
    Id: dto.id,
    // The server adds zeros to a company's INN, so that it is as long as a person's.
    Inn: dto.inn?.replace(/^00/, ''),
    LibId: dto.libId,
    CryptoTypeCode: type,
    Serial: dto.serial,
    HexSerial: dto.hexSerial,
    IssuerName: dto.issuerName,
    SubjectName: dto.subjectName,
    ValidFrom: parseDate(dto.validFrom) ?? undefined,
    ValidTo: parseDate(dto.validTo) ?? undefined,
    ValidFromString: formatDateTostring(dto.validFrom),
    ValidToString: formatDateTostring(dto.validTo),
    IsTemporary: isSet(dto.isTemporary),
    Status: dto.status,
    DeviceId: dto.deviceId,
    ...(paycontrolConfirmed === undefined || paycontrolConfirmed === null || paycontrolConfirmed === ''
      ? {}
      : { PaycontrolConfirmed: isSet(paycontrolConfirmed) }),
    NeedUserInput: needsUserInput(type),
    Company: dto.company,
    IsCrypto: isCryptoType(type),
    RegenerateDisabled: isSet(dto.regenerateDisabled),
  });
}
