import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto, DocumentBaseModel } from 'corvane/document/models/document-base.model';

export interface DocumentCsrDto extends DocumentBaseDto {
  cryptoId?: string;
  deviceId?: string;
  keyStamp?: string;
  name?: string;
  description?: string;
}

/** The claim for a new certificate. */
export class DocumentCsrModel extends DocumentBaseModel {
  /** The crypto library for which the certificate is made. */
  CryptoId?: string;
  DeviceId?: string;
  /** The public key. */
  KeyStamp?: string;
  /** The owner of the certificate. */
  Name?: string;
  /** What kind of certificate it is for. */
  Description?: string;

  constructor(docType = DocumentTypes.cert_req) {
    super(DocumentModules.doc, docType);
    this.Title = 'Заявка на сертификат';
  }

  override fromDto(dto: DocumentCsrDto): void {
    super.fromDto(dto);
    this.CryptoId = dto.cryptoId;
    this.DeviceId = dto.deviceId;
    this.KeyStamp = dto.keyStamp;
    this.Name = dto.name;
    this.Description = dto.description;
  }
}
