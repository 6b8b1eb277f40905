import { EndPoints } from 'corvane/app/app.end-points';
import { DictionaryTypes } from './enums/dictionary-types.enum';

export interface DictionaryEndPointsOptions {
  dictionary?: string;
  customDictionary?: string;
  currTimePay?: string;
  /** The bank's own names of dictionaries. */
  names?: Partial<Record<DictionaryTypes, string>>;
}

/** The public dictionaries, which need no session, and the lists that a company has saved. */
export class DictionaryEndPoints {
  private _dictionary = 'json?service=';
  private _customDictionary = 'dic/';
  private _currTimePay = '';
  private _names: Partial<Record<DictionaryTypes, string>> = {};

  getDictionary(type: DictionaryTypes): string {
    return this.Dictionary + (this._names[type] ?? type);
  }

  /** A dictionary's name is appended to it. */
  get Dictionary(): string {
    return EndPoints.PublicWithoutRestPath + this._dictionary;
  }

  /** The dictionary's name goes in the query value `service`. */
  get DictionaryBasePath(): string {
    return `${EndPoints.PublicWithoutRestPath}json`;
  }

  get CustomDictionary(): string {
    return EndPoints.ClientRestPath + this._customDictionary;
  }

  /** Empty when the bank doesn't publish the times at which its branches send currency payments. */
  get CurrTimePay(): string {
    return this._currTimePay && this.Dictionary + this._currTimePay;
  }

  get PaymentPurpose(): string {
    return this.getPurposeEdit('purpose');
  }

  get PaymentPurposeCurrency(): string {
    return this.getPurposeEdit('purpose_fc');
  }

  get RecipientInfo(): string {
    return `${EndPoints.ClientRestPath}velmora/${DictionaryTypes.recipient_info}`;
  }

  get Beneficiary(): string {
    return `${EndPoints.ClientRestPath}dic/beneficiary`;
  }

  getPurposeEdit(kind: string): string {
    return `${EndPoints.ClientRestPath}velmora/dic/payment_${kind}`;
  }

  setOptions(options?: DictionaryEndPointsOptions): void {
    if (isText(options?.dictionary)) this._dictionary = options.dictionary;
    if (isText(options?.customDictionary)) this._customDictionary = options.customDictionary;
    if (isText(options?.currTimePay)) this._currTimePay = options.currTimePay;
    this._names = { ...this._names, ...options?.names };
  }
}

function isText(value: unknown): value is string {
  return typeof value === 'string' && value !== '';
}
