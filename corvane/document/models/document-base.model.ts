import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { toSignStatus } from 'corvane/document/core/document-sign-statuses';
import { DocumentStatusModel } from 'corvane/document/core/document-status.model';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { findEnumValue } from 'corvane/document/core/find-enum-value';
import { claimTypes } from 'corvane/document/kinds/claim-types';
import { assertArray } from 'corvane/core/utils/array.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DetailRow, toDetailRows } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import type { DocumentSuccessSendButtonViewModel } from 'corvane/mobile/document-success/document-success-send-button.view-model';
import type { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import type { AttachmentModel } from './attachment.model';

/** The server's fields that every document has. */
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
  /** A single action comes as a plain text. */
  actions?: string | string[];
}

/** Other names of the server for `copy`. */
const otherCopies: string[] = [DocumentActions.create, DocumentActions.repeat];

/** Gives a copy one name, also if the server lists it twice. */
function nameCopies(actions: string[]): string[] {
  return [...new Set(actions.map((action) => (otherCopies.includes(action) ? DocumentActions.copy : action)))];
}

const numberTitle = 'Номер документа';
const dateTitle = 'Дата документа';

/** The base of every document, from a payment to a letter. */
export class DocumentBaseModel {
  Id?: DocumentId;
  DocNumber?: string;
  DocDate?: Date;
  Status = new DocumentStatusModel();
  /** The server's codes of the actions that are allowed on the document. */
  Actions: string[] = [];
  /** Actions that this class of documents never offers. */
  offActions: DocumentActions[] = [];
  /** The user has seen it; a refusal then no longer counts as news. */
  IsViewed = false;
  Title = '';
  /** The company to which the document belongs. */
  clientId?: string;
  /** Whether that company is the active one; set by the lists of several companies. */
  selfDocument?: boolean;
  /** The document to which this one belongs, or which it answers. */
  ParentId?: DocumentId;
  TemplateId?: DocumentId;
  /** The user has accepted the server's warnings. */
  IgnoreWarnings = false;
  Files?: File[];
  Attachments?: AttachmentModel[];
  /** The document's terms can expire: it can only be signed while `CanSignWhithoutEdit` is true. */
  CheckCanSign = false;
  /** The captions of fields that this class of documents names in its own way. */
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

  /** The time at which the document's terms expire. */
  get SignUntil(): Date | undefined {
    return undefined;
  }

  /** Why the bank hasn't carried out the document yet, if the user could expect that it has. */
  get WaitingReason(): string | undefined {
    return undefined;
  }

  /** The bank's reason for a refusal. */
  get DeclineInfo(): string {
    return this.Status.DeclineInfo;
  }

  fromDto(dto: object): void {
    const data = dto as DocumentBaseDto;
    this.Id = data.id;
    this.DocModule = findEnumValue(DocumentModules, data.docModule) ?? this.DocModule;
    this.DocType = findEnumValue(DocumentTypes, data.docType) ?? this.DocType;
    this.DocNumber = data.docNumber;
    this.DocDate = data.docDate ? (readBankDate(data.docDate) ?? undefined) : undefined;
    this.clientId = data.clientId === undefined ? undefined : String(data.clientId);
    this.ParentId = data.parentId;
    this.TemplateId = data.templateId;
    this.IsViewed = isSet(data.isViewed);
    Object.assign(this.Status, {
      Status: findEnumValue(DocumentStatuses, data.status),
      StatusCaption: data.statusCaption ?? '',
      SignStatus: toSignStatus(data.signStatus),
      SignStatusCaption: data.signStatusCaption ?? '',
      Complete: isSet(data.complete),
      ForSign: isSet(data.forSign),
      DeclineInfo: data.declineInfo ?? '',
      StatusMessage: data.statusMessage ?? '',
    });
    this.Actions = nameCopies(this.setActions(data));
  }

  /** For the page shown after the form: replaces its title and text, and adds rows and buttons. */
  getSuccessTitle?(): string | undefined;
  getSuccessSubTitle?(): string | undefined;
  createSuccessInfo?(): OfferPurchaseDetailViewModel[];
  getSuccessButtons?(): DocumentSuccessSendButtonViewModel[];

  /** `noDocType` leaves out the type, as the server refuses some saved documents that contain it. */
  toDto(noDocType = false): object {
    return {
      id: this.Id,
      ...(noDocType ? {} : { docType: this.DocType }),
      ...(this.IgnoreWarnings ? { ignoreWarnings: true } : {}),
    };
  }

  setActions({ actions }: Pick<DocumentBaseDto, 'actions'>): string[] {
    const off: string[] = [...this.offActions, ...(this.offActions.includes(DocumentActions.copy) ? otherCopies : [])];
    return assertArray<string>(actions).filter((action) => !off.includes(action));
  }

  toIdentity(id = this.Id): DocumentIdentity {
    return new DocumentIdentity(this.DocModule, this.DocType, id, [], this.clientId);
  }

  /** The table for the details page: the given rows, then the number and the date. */
  createDetailsTable(rows: (DetailRow | HistoryItemDetailRowViewModel)[] = []): HistoryItemDetailRowViewModel[] {
    const own = toDetailRows(rows);
    if (own[0]?.Type === HistoryItemDetailTypes.Table) return own;
    const body = [
      ...own,
      ...toDetailRows([
        [numberTitle, this.DocNumber],
        [dateTitle, formatDateTostring(this.DocDate)],
      ]),
    ];
    return body.length ? [new HistoryItemDetailRowViewModel({ title: '', body, type: HistoryItemDetailTypes.Table })] : [];
  }

  /** The rows of the details table without the number and the date. */
  getOwnDetails(): HistoryItemDetailRowViewModel[] {
    const [table] = this.createDetailsTable();
    const rows = Array.isArray(table?.Body) ? (table.Body as HistoryItemDetailRowViewModel[]) : [];
    return rows.filter(({ Title }) => Title !== numberTitle && Title !== dateTitle);
  }
}
