/*
 * Builds the request paths for products. As a rule a getter joins a prefix from EndPoints with a
 * path that is either fixed or held in a private field, and setOptions replaces such fields with
 * the bank's settings. Nothing is cached: prefix and path are read at each access, so a change to
 * either shows in the next read. Card and credit paths from the settings don't go through the
 * client function, which adds the usual prefix.
 */
import { EndPoints } from 'corvane/app/app.end-points';

/**
 * A missing or empty field leaves the current path as it is. Most of the paths are relative to
 * ClientRestPath, but getCards is a whole path and getCredits is relative to RestCustom.
 */
export interface ProductEndPointsOptions {
  getCreditLines?: string;
  getNsoContracts?: string;
  getNsoOperations?: string;
  getAccountStays?: string;
  getDeposits?: string;
  getSmsInformAccounts?: string;
  getCards?: string;
  getCardHistory?: string;
  getCardBlockSetup?: string;
  getAccountRkoPackages?: string;
  getCredits?: string;
}

/** The addresses for products. The path of an optional service is empty unless the bank's settings contain it. */
export class ProductEndPoints {
  /**
   * Empty until the settings name a path, so the getter returns '' and not a bare prefix.
   */
  private _getCreditLines = '';
  private _getNsoContracts = '';
  private _getNsoOperations = '';
  private _getAccountStays = 'account/stays';
  private _getDeposits = 'deposit';
  private _getSmsInformAccounts = '';
  /** The whole path from the bank's settings, if set. */
  private _getCards = '';
  private _getCardHistory = '';
  private _getCardBlockSetup = '';
  /**
   * The client function drops the leading slash, so the prefix 'client/' gives
   * 'client/dic/packages_rko'.
   */
  private _getAccountRkoPackages = '/dic/packages_rko';
  private _getSwiftTimeOptions = 'velmora/document/swift_statement/send_time_options';
  /** The path from the bank's settings, relative to the bank's own prefix. */
  private _getCredits = '';

  get GetProducts(): string {
    return client('product/list');
  }

  get GetAccounts(): string {
    return client('account');
  }

  get GetCards(): string {
    // A path from the settings is used as it stands: 'own/card' stays 'own/card'. The default
    // follows RestCustom, while the defaults for accounts and deposits follow ClientRestPath.
    return this._getCards || `${EndPoints.RestCustom}card`;
  }

  get GetCredits(): string {
    // The prefix depends on where the path comes from. With 'custom/' and 'client/' as prefixes,
    // 'loan' from the settings gives 'custom/loan', and the default gives 'client/credit'. A path
    // from the settings is appended unchanged, so a leading slash in it would stay.
    return this._getCredits ? EndPoints.RestCustom + this._getCredits : client('credit');
  }

  get GetDeposits(): string {
    // This path has a default that an empty setting can't clear, so the result isn't empty.
    return client(this._getDeposits);
  }

  get GetCreditLines(): string {
    // Returns '' as long as the settings name no path, so check the result before sending a
    // request.
    return client(this._getCreditLines);
  }

  get PutProductAlias(): string {
    return client('product/alias');
  }

  get PutCreditLinesAlias(): string {
    return client('credit_line/alias');
  }

  /** Hides or shows a product for the whole company. */
  get PutProductVisibility(): string {
    return client('product/visibility');
  }

  /** Hides or shows the balance of a product. */
  get PutBalanceVisibility(): string {
    return client('product/balance_visibility');
  }

  get GetAccountCardIndex(): string {
    return client('account/card_index');
  }

  get GetAccountCardIndexPageable(): string {
    return client('account/card_index/page');
  }

  get GetAccountStays(): string {
    return client(this._getAccountStays);
  }

  get GetAccountUserInfo(): string {
    return client('account/user_info');
  }

  get GetCardUserInfo(): string {
    return client('card/user_info');
  }

  get GetPhoneUserInfo(): string {
    return client('phone/user_info');
  }

  get GetCardBinInfo(): string {
    return client('card/bin_info');
  }

  get GetAccountRkoPackages(): string {
    return client(this._getAccountRkoPackages);
  }

  get GetCashSymbol(): string {
    return client('dic/cash_symbol');
  }

  get GetSwiftTimeOptions(): string {
    return client(this._getSwiftTimeOptions);
  }

  get GetSwiftConnectedService(): string {
    return client('velmora/document/swift_statement/connected');
  }

  get RequestCreateSwiftStatement(): string {
    return client('velmora/document/swift_statement');
  }

  get GetTransferDetail(): string {
    return client('account/transfer_detail');
  }

  get GetAccountAutoRefillTransactions(): string {
    return client('account/auto_refill/transactions');
  }

  get DeveloperEscrowBuildings(): string {
    return client('developer/escrow/buildings');
  }

  get DeveloperSettlementAccountContracts(): string {
    return client('developer/account/contracts');
  }

  get InvoicesOperatorsList(): string {
    return client('invoice/operators');
  }

  /** The kinds of accounts that can be claimed, and the claim to open one. */
  get GetProgAcc(): string {
    return client('account/programs');
  }

  get RequestOpenAcc(): string {
    return client('account/open_request');
  }

  /** The bank's terms for a minimum balance. */
  get GetNsoConditions(): string {
    return client('nso/conditions');
  }

  get GetNsoRates(): string {
    return client('nso/rates');
  }

  get GetNsoContracts(): string {
    // Empty unless the settings name a path, unlike the conditions and rates above, whose paths
    // are fixed.
    return client(this._getNsoContracts);
  }

  get GetNsoOperations(): string {
    return client(this._getNsoOperations);
  }

  get GetSmsInformAccounts(): string {
    return client(this._getSmsInformAccounts);
  }

  get GetCardHistory(): string {
    // Depends on the settings and may be empty, while GetCardHistoryMobile has a fixed path.
    return client(this._getCardHistory);
  }

  get GetCardHistoryMobile(): string {
    return client('card/statement');
  }

  get GetCardBlockSetup(): string {
    return client(this._getCardBlockSetup);
  }

  get GetProgCard(): string {
    return client('card/programs');
  }

  get GetCardLockReasons(): string {
    return client('card/lock_reasons');
  }

  get PostLockCard(): string {
    return client('card/lock');
  }

  get PostUnlockCard(): string {
    return client('card/unlock');
  }

  get GetCardDescription(): string {
    return client('card/descriptions');
  }

  get GetCardParams(): string {
    return client('card/params');
  }

  /**
   * Can be called repeatedly: a later call changes only the paths it names and keeps those set
   * earlier. There is no reset, so a default comes back only if the settings name it.
   */
  setOptions(options?: ProductEndPointsOptions | null): void {
    if (!options) return;
    // `||` and not `??`, here and below: an empty string counts as not set and can't erase a path.
    this._getCreditLines = options.getCreditLines || this._getCreditLines;
    this._getNsoContracts = options.getNsoContracts || this._getNsoContracts;
    this._getNsoOperations = options.getNsoOperations || this._getNsoOperations;
    this._getAccountStays = options.getAccountStays || this._getAccountStays;
    this._getDeposits = options.getDeposits || this._getDeposits;
    this._getSmsInformAccounts = options.getSmsInformAccounts || this._getSmsInformAccounts;
    this._getCards = options.getCards || this._getCards;
    this._getCardHistory = options.getCardHistory || this._getCardHistory;
    this._getCardBlockSetup = options.getCardBlockSetup || this._getCardBlockSetup;
    this._getAccountRkoPackages = options.getAccountRkoPackages || this._getAccountRkoPackages;
    this._getCredits = options.getCredits || this._getCredits;
  }
}

/** An empty path stays empty: callers check it to see whether the bank has the service. */
function client(path: string): string {
  // `&&` returns an empty path before the prefix is added; otherwise a missing service would look
  // like a valid address. Leading slashes are removed so that 'dic/x' and '/dic/x' give the same
  // result. No slash is added between the parts, so ClientRestPath has to end with its own.
  return path && EndPoints.ClientRestPath + path.replace(/^\/+/, '');
}
