import { EndPoints } from 'corvane/app/app.end-points';

/** Paths below the client API; the bank's option set may move each of them. */
const paths = {
  attachFile: 'mail2bank/attachment',
  getSourceMessage: 'mail2bank/source',
  getUnreadMessageCorporate: 'message/unread',
  getUnreadMessageCorporateV2: 'message/unread/v2',
  getUnreadMessageWithType: 'message/unread/types',
  getNeedAnswerMessage: 'message/need_answer',
  getMailsDocs: 'message/list',
  getMailTypes: 'dictionary/mail_type',
  getMailTypesNew: 'dictionary/mail_type_new',
  getBankSection: 'dictionary/bank_section',
  getMailDocSettings: 'documents/mail2bank/settings',
  getInvestmentsOption: 'documents/mail2bank/settings',
};

type PathKey = keyof typeof paths;
export type MailEndPointsArgs = Partial<typeof paths>;

export class MailEndPoints {
  private readonly _paths = { ...paths };

  get AttachFile(): string {
    return this._path('attachFile');
  }
  /** Creates a letter, or changes the one whose id is sent. */
  get GetSourceMessage(): string {
    return this._path('getSourceMessage');
  }
  get GetUnreadMessageCorporate(): string {
    return this._path('getUnreadMessageCorporate');
  }
  /** Also says which letters must be read. */
  get GetUnreadMessageCorporateV2(): string {
    return this._path('getUnreadMessageCorporateV2');
  }
  get GetUnreadMessageWithType(): string {
    return this._path('getUnreadMessageWithType');
  }
  /** The unread letters that require an answer. */
  get GetNeedAnswerMessage(): string {
    return this._path('getNeedAnswerMessage');
  }
  /** The letters of one direction in one period. */
  get GetMailsDocs(): string {
    return this._path('getMailsDocs');
  }
  get GetMailTypes(): string {
    return this._path('getMailTypes');
  }
  /** The same types, ordered by category. */
  get GetMailTypesNew(): string {
    return this._path('getMailTypesNew');
  }
  get GetBankSection(): string {
    return this._path('getBankSection');
  }
  get GetMailDocSettings(): string {
    return this._path('getMailDocSettings');
  }
  /** The bank's rules for attachments. */
  get GetInvestmentsOption(): string {
    return this._path('getInvestmentsOption');
  }

  /** One page of the letters of one direction. */
  get Page(): string {
    return `${EndPoints.ClientRestPath}pageable/document/visual/page`;
  }

  DeleteAttachment(letterId: string | number, attachmentId?: string | number): string {
    return `${EndPoints.ClientRestPath}mail2bank/${letterId}/attachment/${attachmentId}`;
  }

  Read(letterId: string | number): string {
    return `${EndPoints.ClientRestPath}message/${letterId}/read`;
  }

  setOptions(options?: MailEndPointsArgs): void {
    if (!options) return;
    for (const key of Object.keys(paths) as PathKey[]) this._paths[key] = options[key] || this._paths[key];
  }

  private _path(key: PathKey): string {
    return EndPoints.ClientRestPath + this._paths[key];
  }
}
