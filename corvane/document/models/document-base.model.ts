import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { toSignStatus } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatusModel } from 'corvane/document/core/document-status.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import type { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';

/** What the server says of every document. */
export interface DocumentBaseDto {
  id?: DocumentId;
  docModule?: string;
  docType?: string;
  docNumber?: string;
  docDate?: string;
  status?: string;
  statusCaption?: string;
  signStatus?: number | string;
  signStatusCaption?: string;
  complete?: boolean | string;
  forSign?: boolean | string;
  declineInfo?: string;
  statusMessage?: string;
  /** One action comes as a plain text. */
  actions?: string | string[];
}

/** The base of every document, from a payment to a letter. */
export class DocumentBaseModel {
  Id?: DocumentId;
  DocNumber?: string;
  DocDate?: Date;
  Status = new DocumentStatusModel();
  /** What may be done with the document, by the server's codes. */
  Actions: string[] = [];
  /** What a class of documents never offers. */
  offActions: string[] = [];
  /** A claim, not a payment. */
  IsOrder = false;
  Title = '';

  constructor(
    public DocModule?: DocumentModules,
    public DocType?: DocumentTypes,
  ) {}

  fromDto(dto: object): void {
    const data = dto as DocumentBaseDto;
    this.Id = data.id;
    this.DocModule = findEnumValue(DocumentModules, data.docModule) ?? this.DocModule;
    this.DocType = findEnumValue(DocumentTypes, data.docType) ?? this.DocType;
    this.DocNumber = data.docNumber;
    this.DocDate = data.docDate ? (parseDate(data.docDate) ?? undefined) : undefined;
    Object.assign(this.Status, {
      Status: findEnumValue(DocumentStatuses, data.status),
      StatusCaption: data.statusCaption ?? '',
      SignStatus: toSignStatus(data.signStatus),
      SignStatusCaption: data.signStatusCaption ?? '',
      Complete: isTrue(data.complete),
      ForSign: isTrue(data.forSign),
      DeclineInfo: data.declineInfo ?? '',
      StatusMessage: data.statusMessage ?? '',
    });
    this.Actions = this.setActions(data);
  }

  /** The server keeps the type of a saved document and refuses some that name it again. */
  toDto(noDocType = false): object {
    return { id: this.Id, ...(noDocType ? {} : { docType: this.DocType }) };
  }

  setActions({ actions }: Pick<DocumentBaseDto, 'actions'>): string[] {
    return assertArray<string>(actions).filter((action) => !this.offActions.includes(action));
  }

  toIdentity(): DocumentIdentity {
    return new DocumentIdentity(this.DocModule, this.DocType, this.Id, []);
  }

  /** The rows of the details screens; a class of documents passes its own. */
  createDetailsTable(rows: HistoryItemDetailRowViewModel[] = []): HistoryItemDetailRowViewModel[] {
    return rows;
  }
}

function isTrue(value: unknown): boolean {
  return value === true || value === 'true';
}
