import { EndPoints } from 'corvane/app/app.end-points';

/** Paths below the client API; the bank's option set may move each of them. */
const paths = {
  getContragent: 'contragent',
  getTopContragent: 'contragent/top',
  getContragentFromDaData: 'contragent/suggestions',
  getPageableContragent: 'contragent/list',
  getContragentRating: 'contragent/rating/zsk',
  editContragent: 'contragent/edit',
  getContragentIsBranchBIK: 'contragent/is_branch',
  getContragentFocusRating: 'contragent/rating/focus',
  getContragentFocusMode: 'contragent/rating/focus/mode',
};

type PathKey = keyof typeof paths;

export type ContragentEndPointsOptions = Partial<typeof paths>;

export class ContragentEndPoints {
  private readonly _paths = { ...paths };

  get GetContragent(): string {
    return this._path('getContragent');
  }
  /** The counterparties that the company pays most often. */
  get GetTopContragent(): string {
    return this._path('getTopContragent');
  }
  /** Companies by the beginning of their names. */
  get GetContragentFromDaData(): string {
    return this._path('getContragentFromDaData');
  }
  get GetPageableContragent(): string {
    return this._path('getPageableContragent');
  }
  /** Whether the Bank of Russia's platform considers a payee reliable. */
  get GetContragentRating(): string {
    return this._path('getContragentRating');
  }
  get EditContragent(): string {
    return this._path('editContragent');
  }
  /** The BIC follows after a slash. */
  get GetContragentIsBranchBIK(): string {
    return this._path('getContragentIsBranchBIK');
  }
  /** The traffic light of the external check service, for the INN in the query. */
  get GetContragentFocusRating(): string {
    return this._path('getContragentFocusRating');
  }
  /** The company's subscription to that service. */
  get GetContragentFocusMode(): string {
    return this._path('getContragentFocusMode');
  }

  setOptions(options?: ContragentEndPointsOptions | null): void {
    for (const key of Object.keys(this._paths) as PathKey[]) this._paths[key] = options?.[key] ?? this._paths[key];
  }

  private _path(key: PathKey): string {
    return EndPoints.ClientRestPath + this._paths[key];
  }
}
