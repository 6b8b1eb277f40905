/*
 * Turns the server's records of attached files into models that also know where a file is read and
 * deleted. `prepareData` brings one record or a list into the same form and passes the owning
 * document's id to each model, whose constructor builds the addresses from it.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentId } from 'corvane/document/core/document-identity';
import { MailModuleOptions } from 'corvane/mail/mail.options';
import { DocumentModuleOptions } from './document-module.options';

export interface AttachmentDto {
  id?: DocumentId;
  fileName?: string;
  filename?: string;
  fileSize?: number;
  type?: string;
  filetype?: string;
  docTypeCodeAttach?: string;
}

/** A file attached to a document. */
export class AttachmentModel {
  Id?: DocumentId;
  FileName?: string;
  FileSize?: number;
  Type?: string;
  DocumentId?: DocumentId;
  /** The address from which the file is read. */
  URI?: string;
  /** The address at which a letter's file is deleted. */
  AttachUrl?: string;
  DocTypeCodeAttach?: string;
  ForDelete = false;

  constructor(dto: AttachmentDto, documentId?: DocumentId) {
    this.Id = dto.id;
    // The name may come in either spelling; an empty `fileName` still wins, as only null and
    // undefined fall through to `filename`.
    this.FileName = dto.fileName ?? dto.filename;
    this.FileSize = dto.fileSize;
    const type = dto.type ?? dto.filetype;
    if (type !== undefined) this.Type = type;
    if (dto.docTypeCodeAttach) this.DocTypeCodeAttach = dto.docTypeCodeAttach;
    // Both addresses need the owner's id, so without it `DocumentId`, `URI` and `AttachUrl` stay
    // undefined.
    if (!documentId) return;
    this.DocumentId = documentId;
    // Document 12 with file 5 gives an address that ends in "/12/5".
    this.URI = `${DocumentModuleOptions.Instance.EndPoints.GetAttachFile}/${documentId}/${dto.id}`;
    this.AttachUrl = MailModuleOptions.Instance.EndPoints.DeleteAttachment(documentId, dto.id);
  }

  static prepareData(data: AttachmentDto | AttachmentDto[] | null | undefined, documentId?: DocumentId): AttachmentModel[] {
    return assertArray<AttachmentDto>(data).map((dto) => new AttachmentModel(dto, documentId));
  }

  forDelete(): void {
    // Only marks the model; no request is made here.
    this.ForDelete = true;
  }

  toLoad(): { id?: DocumentId; fileName?: string; type?: string; url?: string; attachUrl?: string } {
    return { id: this.Id, fileName: this.FileName, type: this.Type, url: this.URI, attachUrl: this.AttachUrl };
  }
}
