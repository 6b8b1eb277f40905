import { assertArray } from 'corvane/core/utils/array.utils';
import { AttachmentLimits, readAttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';

export interface DocSettingDto {
  name: string;
  value?: string;
}

/** The bank's settings for a type of documents. */
export class DocSettings {
  LimitAmount?: number;

  private readonly _values: Map<string, string | undefined>;

  constructor(settings?: DocSettingDto | DocSettingDto[] | null) {
    this._values = new Map(assertArray<DocSettingDto>(settings).map(({ name, value }) => [name, value]));
    const limit = parseFloat(this.get('limitAmount') ?? '');
    if (!Number.isNaN(limit)) this.LimitAmount = limit;
  }

  /** How many days ahead a document may be dated; 0 if there is no such setting. */
  get DocAfterDays(): number {
    return parseInt(this.get('docAfterDays') ?? '', 10) || 0;
  }

  get DocBeforeDays(): number {
    return parseInt(this.get('docBeforeDays') ?? '', 10) || 0;
  }

  /** The BICs of the banks to which payments are only made during the operating day. */
  get AcceptCliBikEnabled(): string[] {
    return this.get('acceptCliBikEnabled')?.match(/\d{9}/g) ?? [];
  }

  /** "shortname" where payments name the company by its short name. */
  get FullNameField(): string {
    return this.get('fullNameField') ?? '';
  }

  /** How many days ahead a payment may be deferred; with 0 the form decides. */
  get futurePaymentMaxDays(): number {
    return parseInt(this.get('futurePaymentMaxDays') ?? '', 10) || 0;
  }

  /** The purposes for which payments earn cashback, as texts that the payment's purpose contains. */
  get CashbackPurposes(): string[] {
    return (this.get('cashbackPurposes') ?? '').split(';').filter(Boolean);
  }

  get attachmentLimits(): AttachmentLimits {
    return readAttachmentLimits(Object.fromEntries(this._values));
  }

  get(name: string): string | undefined {
    return this._values.get(name);
  }
}
