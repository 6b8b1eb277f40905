/*
 * Turns the transferred data of a certificate into the client's model. Texts are copied as they
 * are, the two ends of the validity period are parsed into dates, and issuer and subject go
 * through their own converters.
 */
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { X509IssuerDto, x509IssuerFromDto, X509IssuerModel } from './x509-issuer.model';
import { X509SubjectDto, x509SubjectFromDto, X509SubjectModel } from './x509-subject.model';

export interface X509Dto {
  hexSerial?: string;
  publicKey?: string;
  publicKeyAlg?: string;
  serial?: string;
  validFrom?: string;
  validTo?: string;
  issuer?: X509IssuerDto;
  subject?: X509SubjectDto;
}

/** The data of a certificate. */
export class X509Model {
  HexSerial?: string;
  PublicKey?: string;
  PublicKeyAlg?: string;
  Serial?: string;
  ValidFrom?: Date;
  ValidTo?: Date;
  Issuer?: X509IssuerModel;
  Subject?: X509SubjectModel;
}

export function x509DataFromDto(dto: X509Dto): X509Model {
  // An absent issuer or subject stays undefined and its converter isn't called. A date for which
  // parseDate yields null becomes undefined too.
  return Object.assign(new X509Model(), {
    HexSerial: dto.hexSerial,
    PublicKey: dto.publicKey,
    PublicKeyAlg: dto.publicKeyAlg,
    Serial: dto.serial,
    ValidFrom: parseDate(dto.validFrom) ?? undefined,
    ValidTo: parseDate(dto.validTo) ?? undefined,
    Issuer: dto.issuer && x509IssuerFromDto(dto.issuer),
    Subject: dto.subject && x509SubjectFromDto(dto.subject),
  });
}
