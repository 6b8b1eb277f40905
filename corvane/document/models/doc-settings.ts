import { assertArray } from 'corvane/core/utils/array.utils';
import { AttachmentLimits, readAttachmentLimits } from 'corvane/form-controls/view-models/attachment-limits';

export interface DocSettingDto {
  name: string;
  value?: string;
}

/** What the bank has set for a type of documents. */
export class DocSettings {
  LimitAmount?: number;

  private readonly _values: Map<string, string | undefined>;

  constructor(settings?: DocSettingDto | DocSettingDto[] | null) {
    this._values = new Map(assertArray<DocSettingDto>(settings).map(({ name, value }) => [name, value]));
    const limit = parseFloat(this.get('limitAmount') ?? '');
    if (!Number.isNaN(limit)) this.LimitAmount = limit;
  }

  /** How many days a document may be dated ahead; 0 without a limit of its own. */
  get DocAfterDays(): number {
    return parseInt(this.get('docAfterDays') ?? '', 10) || 0;
  }

  get DocBeforeDays(): number {
    return parseInt(this.get('docBeforeDays') ?? '', 10) || 0;
  }

  /** The BICs of the payees that the bank pays only in the operating day. */
  get AcceptCliBikEnabled(): string[] {
    return this.get('acceptCliBikEnabled')?.match(/\d{9}/g) ?? [];
  }

  /** "shortname" where payments name the company by its short name. */
  get FullNameField(): string {
    return this.get('fullNameField') ?? '';
  }

  /** How many days ahead a payment may be deferred; 0 leaves it to the form. */
  get futurePaymentMaxDays(): number {
    return parseInt(this.get('futurePaymentMaxDays') ?? '', 10) || 0;
  }

  /** What payments bring money back for, in the words that stand in their purposes. */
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
