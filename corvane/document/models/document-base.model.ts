import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { toSignStatus } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatusModel } from 'corvane/document/core/document-status.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { claimTypes } from 'corvane/document/kinds/claim-types';
import { assertArray } from 'corvane/core/utils/array.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import type { DocumentSuccessSendButtonViewModel } from 'corvane/mobile/document-success/document-success-send-button.view-model';
import type { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import type { AttachmentModel } from './attachment.model';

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
  isViewed?: boolean | string;
  declineInfo?: string;
  statusMessage?: string;
  clientId?: DocumentId;
  parentId?: DocumentId;
  templateId?: DocumentId;
  /** One action comes as a plain text. */
  actions?: string | string[];
}

const numberTitle = 'Номер документа';
const dateTitle = 'Дата документа';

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
  /** The user has taken note of it: a refusal is no news any more. */
  IsViewed = false;
  Title = '';
  /** The company whose document it is. */
  clientId?: string;
  /** Whether that company is the active one; set by the lists of several companies. */
  selfDocument?: boolean;
  /** The document of which it is a part or an answer. */
  ParentId?: DocumentId;
  TemplateId?: DocumentId;
  /** The user has accepted what the server warns of. */
  IgnoreWarnings = false;
  Files?: File[];
  Attachments?: AttachmentModel[];
  /** The document has terms that run out: it is signed only while `CanSignWhithoutEdit`. */
  CheckCanSign = false;
  /** What a class of documents calls its fields, by their names. */
  Captions: Record<string, string> = {};

  constructor(
    public DocModule?: DocumentModules,
    public DocType?: DocumentTypes,
  ) {}

  /** A claim, not a payment. */
  get IsOrder(): boolean {
    return claimTypes.has(this.DocType);
  }

  get CanSignWhithoutEdit(): boolean {
    return true;
  }

  /** When its terms run out. */
  get SignUntil(): Date | undefined {
    return undefined;
  }

  /** Why the bank refused. */
  get DeclineInfo(): string {
    return this.Status.DeclineInfo;
  }

  fromDto(dto: object): void {
    const data = dto as DocumentBaseDto;
    this.Id = data.id;
    this.DocModule = findEnumValue(DocumentModules, data.docModule) ?? this.DocModule;
    this.DocType = findEnumValue(DocumentTypes, data.docType) ?? this.DocType;
    this.DocNumber = data.docNumber;
    this.DocDate = data.docDate ? (parseDate(data.docDate) ?? undefined) : undefined;
    this.clientId = data.clientId === undefined ? undefined : String(data.clientId);
    this.ParentId = data.parentId;
    this.TemplateId = data.templateId;
    this.IsViewed = isTrue(data.isViewed);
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

  /** What the result of its form says in place of the common words: the title, what comes next, more rows and buttons. */
  getSuccessTitle?(): string | undefined;
  getSuccessSubTitle?(): string | undefined;
  createSuccessInfo?(): OfferPurchaseDetailViewModel[];
  getSuccessButtons?(): DocumentSuccessSendButtonViewModel[];

  /** The server keeps the type of a saved document and refuses some that name it again. */
  toDto(noDocType = false): object {
    return {
      id: this.Id,
      ...(noDocType ? {} : { docType: this.DocType }),
      ...(this.IgnoreWarnings ? { ignoreWarnings: true } : {}),
    };
  }

  setActions({ actions }: Pick<DocumentBaseDto, 'actions'>): string[] {
    return assertArray<string>(actions).filter((action) => !this.offActions.includes(action));
  }

  toIdentity(id = this.Id): DocumentIdentity {
    return new DocumentIdentity(this.DocModule, this.DocType, id, [], this.clientId);
  }

  /** One table for the details screens: the rows of a class of documents, then what every document has. */
  createDetailsTable(rows: HistoryItemDetailRowViewModel[] = []): HistoryItemDetailRowViewModel[] {
    if (rows[0]?.Type === HistoryItemDetailTypes.Table) return rows;
    const common = [
      { title: numberTitle, body: this.DocNumber },
      { title: dateTitle, body: formatDateTostring(this.DocDate) },
    ];
    const body = [...rows, ...common.filter((row) => row.body).map((row) => new HistoryItemDetailRowViewModel(row))];
    return body.length ? [new HistoryItemDetailRowViewModel({ title: '', body, type: HistoryItemDetailTypes.Table })] : [];
  }

  /** What only this class of documents has to tell, without what the table says of every document. */
  getOwnDetails(): HistoryItemDetailRowViewModel[] {
    const [table] = this.createDetailsTable();
    const rows = Array.isArray(table?.Body) ? (table.Body as HistoryItemDetailRowViewModel[]) : [];
    return rows.filter(({ Title }) => Title !== numberTitle && Title !== dateTitle);
  }
}

function isTrue(value: unknown): boolean {
  return value === true || value === 'true';
}
