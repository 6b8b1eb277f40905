/*
 * Builds the full addresses of currency control requests from a client root, a common prefix and a
 * path. The paths start with defaults in protected fields; setOptions overwrites those named in
 * the movable list, and the getters join the parts when they are read. Some paths stand directly
 * in their getters or are left out of the list, so the options can change only the prefix before
 * them.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/** The paths that the bank's options can change. */
const movable = [
  'getDealPassList',
  'getGtdConfDocList',
  'getCurrControlPaymentList',
  'getEntitledPerson',
  'prefix',
  'getInqConfEntries',
  'getInqConfOptions',
  'getInqCurrOptions',
  'getInqStatementOptions',
  'getContractOptions',
  'getCreditOptions',
  'getCurrTransitOptions',
  'getVedSolutionOptions',
  'getSupportDocument',
] as const;

/**
 * Derived from the list above, so a name added there is accepted here at once. It also needs a
 * field of the same name with a leading underscore, which setOptions writes to.
 */
export type CurrencyControlEndPointsOptions = Partial<Record<(typeof movable)[number], string>>;

/** The addresses of currency control, below the client API. Read them anew for each request, as the options may change. */
export class CurrencyControlEndPoints {
  protected _getDealPassList = 'cur_rko_dealpass';
  protected _getGtdConfDocList = 'cur_rko_gtd_conf_doc';
  protected _getCurrControlPaymentList = 'curr/payment/';
  protected _getEntitledPerson = 'cur_rko_entitled_person';
  /**
   * Goes before the fixed paths too, not only before those that the options can move.
   */
  protected _prefix = '';
  protected _getInqConfEntries = 'curr/conf_181/info/entries';
  protected _getInqConfOptions = 'curr/conf_181/info/setup';
  protected _getInqCurrOptions = 'curr/inquiry_181/info/setup';
  protected _getInqStatementOptions = 'velmora/curr/inq_statement_181/info/setup';
  protected _getContractOptions = 'curr/dp_contr_181/info/setup';
  protected _getCreditOptions = 'curr/dp_cred_181/info/setup';
  protected _getCurrTransitOptions = 'curr/transit';
  protected _getVedSolutionOptions = 'velmora/ved_solution/info/setup';
  protected _getNonresidentAggregator = 'dic/nonresident_aggregator';
  protected _getSupportDocument = 'dic/support_docs';
  protected _getCurrency = 'json?service=currency';
  protected _getHolidays = 'velmora/bank_holidays_calendar';
  protected _getCalendarVed = 'velmora/calendar_ved';
  protected _getLinkHolidaysXlsx = 'velmora/bank_holidays_calendar/xlsx';
  protected _getCalendarVedExcel = 'velmora/calendar_ved/xlsx';
  protected _getCurrencySettings = 'system/property?resource=SERVICES/UL_CURR';

  /**
   * Read from the application's end points on each call, so a change there shows in the next
   * address.
   */
  get ClientRestPath(): string {
    return EndPoints.ClientRestPath;
  }

  /** The company's foreign trade contracts. */
  get GetDealPassList(): string {
    return this._toAddress(this._getDealPassList);
  }
  /** The company's declarations and other supporting documents. */
  get GetGtdConfDocList(): string {
    return this._toAddress(this._getGtdConfDocList);
  }
  get GetEntitledPerson(): string {
    return this._toAddress(this._getEntitledPerson);
  }
  get GetInqConfEntries(): string {
    return this._toAddress(this._getInqConfEntries);
  }
  get GetInqConfOptions(): string {
    return this._toAddress(this._getInqConfOptions);
  }
  get GetContractOptions(): string {
    return this._toAddress(this._getContractOptions);
  }
  get GetCreditOptions(): string {
    return this._toAddress(this._getCreditOptions);
  }
  get GetCurrTransitOptions(): string {
    return this._toAddress(this._getCurrTransitOptions);
  }
  get GetVedSolutionOptions(): string {
    return this._toAddress(this._getVedSolutionOptions);
  }
  get GetNonresidentAggregators(): string {
    return this._toAddress(this._getNonresidentAggregator);
  }
  get GetSupportDocuments(): string {
    return this._toAddress(this._getSupportDocument);
  }
  /** The calendar of foreign trade, as a spreadsheet. */
  get GetCalendarVedExcel(): string {
    return this._toAddress(this._getCalendarVedExcel);
  }
  get getCurrencySettings(): string {
    // An empty path is returned as it is. Otherwise the result would be the bare root with the
    // prefix, which looks like a usable address.
    return this._getCurrencySettings && this._toAddress(this._getCurrencySettings);
  }

  // These paths can't be changed by the options.
  get DealPassCloseGrounds(): string {
    return this._toAddress('curr/dealpass_close_181/info/dealPassCloseGroundList');
  }
  get ContractRenewEntries(): string {
    return this._toAddress('curr/dp_renew_181/info/entries');
  }
  get BankControlStatement(): string {
    return this._toAddress('velmora/curr/inq_statement_181');
  }

  /** An empty path changes nothing. */
  setOptions(options?: CurrencyControlEndPointsOptions | null): void {
    // With { prefix: '', getCurrTransitOptions: 'x/transit' } the prefix keeps its value and only
    // the transit path changes. For the same reason a prefix once set can't be cleared with an
    // empty string.
    for (const name of movable) this[`_${name}` as const] = options?.[name] || this[`_${name}` as const];
  }

  private _toAddress(path: string): string {
    // No separators are added, so a prefix has to bring its own closing slash: 'x/' and
    // 'curr/transit' give 'x/curr/transit' after the root, while 'x' would give 'xcurr/transit'.
    return this.ClientRestPath + this._prefix + path;
  }
}
