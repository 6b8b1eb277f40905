/*
 * Keeps the relative path of each document request and hands out full addresses through getters.
 * Each instance starts with a copy of the default table, which setOptions can change in part. A
 * getter looks up its key only when it is read and puts the client API's root in front, so a
 * caller that stores the text will not see later changes.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** Paths below the client API; the bank's option set may move each of them. */
const paths = {
  getDocumentActions: 'document/actions',
  deleteDocument: 'document/',
  deleteDocuments: 'document/delete',
  copyDocument: 'document/copy',
  cancelDocument: 'document/cancel',
  sendDocument: 'document/send',
  nextPlatporDocNumber: 'document/next_number',
  conversion: 'document/conversion',
  attachFile: 'document/attach',
  developerDocumentAttachment: 'document/developer/attach',
  getAttachFile: 'document/attach',
  importContragentsDocument: 'velmora/import/contragents',
  importConf181Document: 'velmora/import/conf181',
  claimElectronicCheckbookClarification: 'velmora/electronic_checkbook_order/clarifications',
  claimElectronicCheckbookEmployees: 'velmora/electronic_checkbook_order/employees',
  claimEmployeeInfoForVirtualCard: 'velmora/open_card_request/employee',
  printDocument: 'document/print/',
  createDocument: 'document/create',
  ignoreGisGmpMismatch: 'document/gis_gmp/ignore',
  claimCardDetails: 'velmora/card_details_request',
  createCreditTranche: 'document/credit_tranche',
};

/**
 * Derived from the table, so a getter with a misspelt key does not compile.
 */
type PathKey = keyof typeof paths;

/**
 * All paths are optional, so an option set names only those that differ.
 */
export interface DocumentEndPointsArgs extends Partial<typeof paths> {
  attachmentInBase64?: boolean;
}

export class DocumentEndPoints {
  /** Attachments are sent as Base64 in JSON instead of as form data. */
  AttachmentInBase64 = false;

  /**
   * A copy, as setOptions writes to it and the shared defaults must stay as they are.
   */
  private readonly _paths = { ...paths };

  get GetDocumentActions(): string {
    return this._path('getDocumentActions');
  }
  /** The id is appended. */
  get DeleteDocument(): string {
    // The default brings its own slash at the end and _path adds none, so a replacement path needs
    // one as well.
    return this._path('deleteDocument');
  }
  get DeleteDocuments(): string {
    return this._path('deleteDocuments');
  }
  get CopyDocument(): string {
    return this._path('copyDocument');
  }
  get CancelDocument(): string {
    return this._path('cancelDocument');
  }
  get SendDocument(): string {
    return this._path('sendDocument');
  }
  get nextPlatporDocNumber(): string {
    return this._path('nextPlatporDocNumber');
  }
  get Conversion(): string {
    return this._path('conversion');
  }
  get AttachFile(): string {
    return this._path('attachFile');
  }
  get DeveloperDocumentAttachment(): string {
    return this._path('developerDocumentAttachment');
  }
  get GetAttachFile(): string {
    // The default equals that of AttachFile, but the key is separate, so either can be moved
    // without the other.
    return this._path('getAttachFile');
  }
  get importContragentsDocument(): string {
    return this._path('importContragentsDocument');
  }
  get ImportConf181Document(): string {
    return this._path('importConf181Document');
  }
  get ClaimElectronicCheckbookClarification(): string {
    return this._path('claimElectronicCheckbookClarification');
  }
  get ClaimElectronicCheckbookEmployees(): string {
    return this._path('claimElectronicCheckbookEmployees');
  }
  get ClaimEmployeeInfoForVirtualCard(): string {
    return this._path('claimEmployeeInfoForVirtualCard');
  }
  /** The format is appended. */
  get PrintDocument(): string {
    // As with DeleteDocument, the closing slash is part of the path.
    return this._path('printDocument');
  }
  get CreateDocument(): string {
    return this._path('createDocument');
  }
  get IgnoreGisGmpMismatch(): string {
    return this._path('ignoreGisGmpMismatch');
  }
  get ClaimCardDetails(): string {
    return this._path('claimCardDetails');
  }
  get CreateCreditTranche(): string {
    return this._path('createCreditTranche');
  }

  /**
   * Can be called repeatedly: what a call leaves out keeps its current value and does not return
   * to the default.
   */
  setOptions(options?: DocumentEndPointsArgs): void {
    if (!options) return;
    // Goes through the known keys only, so attachmentInBase64 and unknown options never get among
    // the paths. With || an empty text also leaves the current path in place.
    for (const key of Object.keys(paths) as PathKey[]) this._paths[key] = options[key] || this._paths[key];
    // Here ?? is needed, as an explicit false must be able to switch the option off again.
    this.AttachmentInBase64 = options.attachmentInBase64 ?? this.AttachmentInBase64;
  }

  /**
   * Plain joining: the default paths don't begin with a slash, so the root has to end with one.
   * The root is read anew on each call.
   */
  private _path(key: PathKey): string {
    return EndPoints.ClientRestPath + this._paths[key];
  }
}
