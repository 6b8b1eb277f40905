/*
 * Builds the addresses of requests for documents and statements. Each getter looks up its key in
 * the object's own table of paths and puts the client API's root before it. setOptions replaces
 * entries in that table, so it has to run before an address is read; a string that was read
 * earlier keeps the old path.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** Paths below the client API; the bank's option set may move each of them. */
const paths = {
  getDocumentList: 'document/list',
  getDocumentListWithAction: 'document/list/actions',
  getDocumentVisualList: 'document/list/visual',
  getHistoryListWhithFilterVisual: 'document/list/last',
  getPageableDocument: 'document/list/page',
  getDocumentCount: 'document/count',
  getDocumentCountMultiple: 'document/count/multiple',
  getApproveRequirements: 'document/approve',
  getFiltersBack: 'document/filter',
  setFiltersBack: 'document/filter',
  getFilterDocumentStatuses: 'document/filter/statuses',
  getStatements: 'statement/list',
  getPlatPorStatementById: 'statement/line',
  getStatementSetup: 'statement/setup',
  statementsPrint: 'statement/print/',
  statementsExport: 'statement/export/',
  getStatementsOnline1C: 'statement/1c',
  getStatementsOnline1CV2: 'statement/1c/v2',
  getStatementsForCards: 'statement/card',
  sendStatementToEmail: 'statement/email',
  sendQrCodeToEmail: 'sbp/qrc/email',
  sendPaymentLinkToEmail: 'sbp/payment_link/email',
  getSendOnEmail: 'document/email',
  getSendOnEmails: 'document/emails',
};

/**
 * Derived from the table, so a new entry there becomes an option and is covered by setOptions
 * without further changes. Its getter still has to be written by hand.
 */
type PathKey = keyof typeof paths;

export interface StatementHistoryEndPointsArgs extends Partial<typeof paths> {
  version1C?: string;
}

/** Paths for lists of documents and statements, and for statements by e-mail. */
export class StatementHistoryEndPoints {
  /**
   * Created while the class is being evaluated, so the table of default paths must stay above the
   * class.
   */
  static readonly Instance = new StatementHistoryEndPoints();

  /** The version of the format for 1C, if the bank needs one. */
  Version1C = '';

  /**
   * A copy, because setOptions writes into it; the defaults stay as they are.
   */
  private readonly _paths = { ...paths };

  get GetDocumentList(): string {
    return this._path('getDocumentList');
  }
  get GetDocumentListWithAction(): string {
    return this._path('getDocumentListWithAction');
  }
  get GetDocumentVisualList(): string {
    return this._path('getDocumentVisualList');
  }
  /** The latest documents of several types. */
  get GetHistoryListWhithFilterVisual(): string {
    return this._path('getHistoryListWhithFilterVisual');
  }
  get GetPageableDocument(): string {
    return this._path('getPageableDocument');
  }
  get GetDocumentCount(): string {
    return this._path('getDocumentCount');
  }
  get GetDocumentCountMultiple(): string {
    return this._path('getDocumentCountMultiple');
  }
  /** The documents that wait for the user's approval. */
  get GetApproveRequirements(): string {
    return this._path('getApproveRequirements');
  }
  /**
   * Reading and saving the filters share a default path but have separate keys, so a bank that
   * moves both has to set both.
   */
  get GetFiltersBack(): string {
    return this._path('getFiltersBack');
  }
  get SetFiltersBack(): string {
    return this._path('setFiltersBack');
  }
  get GetFilterDocumentStatuses(): string {
    return this._path('getFilterDocumentStatuses');
  }
  get GetStatements(): string {
    return this._path('getStatements');
  }
  get GetPlatPorStatementById(): string {
    return this._path('getPlatPorStatementById');
  }
  get GetStatementSetup(): string {
    return this._path('getStatementSetup');
  }
  get GetStatementsOnline1C(): string {
    return this._path('getStatementsOnline1C');
  }
  get GetStatementsOnline1CV2(): string {
    return this._path('getStatementsOnline1CV2');
  }
  get GetStatementsForCards(): string {
    return this._path('getStatementsForCards');
  }
  get GetStatementsAsDoc(): string {
    // The format is appended directly, giving 'statement/print/docx' below the root. A replaced
    // path must keep its final slash: 'files/print' would become 'files/printdocx'.
    return `${this._path('statementsPrint')}docx`;
  }
  get GetStatementsAsPdf(): string {
    return `${this._path('statementsPrint')}pdf`;
  }
  get SendStatementToEmail(): string {
    return this._path('sendStatementToEmail');
  }
  get SendQrCodeToEmail(): string {
    return this._path('sendQrCodeToEmail');
  }
  get SendPaymentLinkToEmail(): string {
    return this._path('sendPaymentLinkToEmail');
  }
  get GetSendOnEmail(): string {
    return this._path('getSendOnEmail');
  }
  get GetSendOnEmails(): string {
    return this._path('getSendOnEmails');
  }

  /** The address of a statement's file, by format; formats for other programs have a different path. */
  StatementsPrint(isForPrograms: boolean, _isSigned: boolean): string {
    // The format is not part of the result. Both default paths end in a slash, so it can be
    // appended to them.
    return this._path(isForPrograms ? 'statementsExport' : 'statementsPrint');
  }

  setOptions(options?: StatementHistoryEndPointsArgs): void {
    if (!options) return;
    // Walks the keys of the defaults, so version1C and unknown options never enter the table. An
    // absent or empty path keeps the current one, which may come from an earlier call.
    for (const key of Object.keys(paths) as PathKey[]) this._paths[key] = options[key] || this._paths[key];
    this.Version1C = options.version1C ?? this.Version1C;
  }

  private _path(key: PathKey): string {
    // Nothing is inserted between the two parts, and the default paths have no leading slash.
    return EndPoints.ClientRestPath + this._paths[key];
  }
}
