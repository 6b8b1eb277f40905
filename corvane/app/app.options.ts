import { takeSameKind } from 'corvane/core/options/option-kinds';
import { DateInput } from 'corvane/core/utils/date-parse.utils';
import { EndPoints } from './app.end-points';

export interface WebimOptions {
  location?: string;
  limitHistoryMessages?: number;
  offsetHistoryMessages?: number;
}

export interface ForbiddenCurrency {
  /** The letter code of the currency. */
  currency: string;
  /** The SWIFT codes to which the currency may still be sent, by their beginnings. */
  availableSwiftCodes: string[];
}

export interface ElectronicCheckbookSettings {
  useEmployeeInfoAutoComplete?: boolean;
}

export interface IAppOptions {
  isVLM?: boolean;
  phoneMask?: string;
  linkKelmaro?: string;
  links?: Record<string, string>;
  enabledAdditionalSettings?: boolean;
  oldbrowsers?: Record<string, number>;
  whiteListSites?: string[];
  useDictionaryCurrency?: boolean;
  enablePromotions?: boolean;
  enableSmsInform?: boolean;
  enableInvoices?: boolean;
  holidays?: DateInput[];
  workdays?: DateInput[];
  regularPaymentOptions?: Record<string, unknown>;
  langs?: string[];
  disableTruncation?: boolean;
  paymentOrderCurAddressPrefill?: boolean;
  enableCashOrder?: boolean;
  enabledAcquiring?: boolean;
  amountOfPinnedCompanies?: number;
  enableQES?: boolean;
  enableOneWindow?: boolean;
  enableAcceptance?: boolean;
  useFormAutoSave?: boolean;
  showAlertAtCloseLastPage?: boolean;
  enableElectronicAnnouncement?: boolean;
  callCenterPhone?: string;
  webim?: WebimOptions;
  defaultLogin?: string;
  defaultPassword?: string;
  certificateExpirationWarning?: number;
  forbiddenCurrenciesToOtherBankTransfer?: ForbiddenCurrency[];
  electronicCheckbookOptions?: ElectronicCheckbookSettings;
}

/** The settings of the application as a whole. */
export class AppOptions {
  static readonly Instance = new AppOptions();

  private _isVLM = false;
  private _phoneMask = '';
  private _whiteListSites?: string[] = undefined;
  private _useDictionaryCurrency = false;
  private _enableInvoices = true;
  private _holidays: DateInput[] = [];
  private _workdays: DateInput[] = [];
  private _enableCashOrder = true;
  private _amountOfPinnedCompanies = 5;
  private _useFormAutoSave = true;
  private _enableElectronicAnnouncement = true;
  private _callCenterPhone?: string = undefined;
  private _webim?: WebimOptions = undefined;
  private _defaultLogin?: string = undefined;
  private _defaultPassword?: string = undefined;
  private _certificateExpirationWarning?: number = undefined;
  private _forbiddenCurrenciesToOtherBankTransfer?: ForbiddenCurrency[] = undefined;
  private _electronicCheckbookOptions?: ElectronicCheckbookSettings = undefined;

  // For other front ends; no screen here uses them.
  protected _linkKelmaro = '';
  protected _links: Record<string, string> = {};
  protected _enabledAdditionalSettings = false;
  protected _oldbrowsers: Record<string, number> = { Firefox: 90, Chrome: 109 };
  protected _enablePromotions = true;
  protected _enableSmsInform = true;
  protected _regularPaymentOptions: Record<string, unknown> = {};
  protected _langs: string[] = [];
  protected _disableTruncation = false;
  protected _paymentOrderCurAddressPrefill = false;
  protected _enabledAcquiring = true;
  protected _enableQES = true;
  protected _enableOneWindow = true;
  protected _enableAcceptance = true;
  protected _showAlertAtCloseLastPage = true;

  static setOptions(options?: IAppOptions): void {
    AppOptions.Instance.setOptions(options);
  }

  /** Marks a variant of the bank, in which some pages look different. */
  get IsVLM(): boolean {
    return this._isVLM;
  }

  /** "9" stands for a digit. When the mask is empty, fields use a mask of their own. */
  get PhoneMask(): string {
    return this._phoneMask;
  }

  /** For other front ends: sites that may be opened. The bank's own site by default. It is computed when it is read, as the bank's address may not be known earlier. */
  get WhiteListSites(): string[] {
    return this._whiteListSites ?? [bankDomain()];
  }

  /** Whether the currency signs come from the currency dictionary. */
  get UseDictionaryCurrency(): boolean {
    return this._useDictionaryCurrency;
  }

  get EnableInvoices(): boolean {
    return this._enableInvoices;
  }

  /** Non-working days in addition to those of the calendar. */
  get Holidays(): DateInput[] {
    return this._holidays;
  }

  /** Working days in addition to those of the calendar. */
  get Workdays(): DateInput[] {
    return this._workdays;
  }

  get EnableCashOrder(): boolean {
    return this._enableCashOrder;
  }

  get AmountOfPinnedCompanies(): number {
    return this._amountOfPinnedCompanies;
  }

  /** Whether forms store on the device what the user has entered. */
  get UseFormAutoSave(): boolean {
    return this._useFormAutoSave;
  }

  get EnableElectronicAnnouncement(): boolean {
    return this._enableElectronicAnnouncement;
  }

  get CallCenterPhone(): string | undefined {
    return this._callCenterPhone;
  }

  /** The chat with the bank. */
  get Webim(): WebimOptions | undefined {
    return this._webim;
  }

  /** The login that the login form shows at first. */
  get DefaultLogin(): string | undefined {
    return this._defaultLogin;
  }

  /** The password that the login form shows at first. */
  get DefaultPassword(): string | undefined {
    return this._defaultPassword;
  }

  /** How many days before a certificate expires the user is told so. */
  get certificateExpirationWarning(): number | undefined {
    return this._certificateExpirationWarning;
  }

  get ForbiddenCurrenciesToOtherBankTransfer(): ForbiddenCurrency[] | undefined {
    return this._forbiddenCurrenciesToOtherBankTransfer;
  }

  get ElectronicCheckbookOptions(): ElectronicCheckbookSettings | undefined {
    return this._electronicCheckbookOptions;
  }

  setOptions(options?: IAppOptions): void {
    if (options) takeSameKind(this, options);
  }
}

function bankDomain(): string {
  return URL.canParse(EndPoints.BasePath) ? new URL(EndPoints.BasePath).hostname : location.hostname;
}
