/** The company's system settings by name. */
export type DocSettingsDto = Record<string, unknown>;

const megabytesIn: Record<string, number> = { Bit: 0.000000125, KB: 1 / 1024, MB: 1, GB: 1024 };

/** What the company's settings allow: attachments up to a size, and features that the bank switches on. */
export class DocSettingsServicesUL {
  maxTotalSize?: number | null;
  fileUnit?: string | null;
  /** The purpose of self-collection payments may be changed. */
  samoinkass?: boolean;
  isPaymentForBankrupt?: boolean;
  isNotaryDealEnabled?: boolean;
  isHistoryV2?: boolean;

  constructor(settings?: DocSettingsDto | null) {
    if (!settings) return;
    const size = parseInt(String(settings['ATTACH/MAX_TOTAL_SIZE'] ?? ''), 10);
    this.maxTotalSize = Number.isNaN(size) ? null : size;
    this.fileUnit = (settings['ATTACH/FILESIZE_UNIT'] as string) || null;
    this.samoinkass = settings['REQUEST/SELF_INKASS_UPDATE_REQUEST'] === 1;
    this.isPaymentForBankrupt = settings['PAY_UL/PAYMENT_FOR_BANKRUPT'] === 1;
    this.isNotaryDealEnabled = settings['PAY/PDSN'] === 1;
    this.isHistoryV2 = settings['PAY_UL/NEW_OPERATION_HISTORY'] === 1;
  }

  /** How large all attachments of a document may be together, in megabytes. */
  get fileSize(): number | undefined {
    return this.maxTotalSize && this.fileUnit ? this.maxTotalSize * (megabytesIn[this.fileUnit] ?? 1) : undefined;
  }
}
