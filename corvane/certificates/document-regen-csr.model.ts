/*
 * Extends the claim for a new certificate with the serial of the one being replaced, and lays out
 * its fields as a table for the history. The table reads the fields as they are, so `fromDto` has
 * to run before `createDetailsTable`.
 */
import { printFormatDateString } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { toDetailRows } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { CryptoModuleOptions } from 'corvane/security/crypto/request/crypto-module.options';
import { DocumentCsrDto, DocumentCsrModel } from './document-csr.model';

export interface DocumentRegenCsrDto extends DocumentCsrDto {
  /**
   * Decimal digits; the details show it in hexadecimal form.
   */
  oldCryptoUuid?: string;
}

/** The claim for the renewal of a certificate. */
export class DocumentRegenCsrModel extends DocumentCsrModel {
  /** The serial of the certificate that it renews. */
  OldCryptoUuid?: string;

  constructor() {
    super(DocumentTypes.cert_regen_req);
    this.Title = 'Заявка на перевыпуск сертификата';
    // Read once, when the claim is made: a later change of the option doesn't reach existing
    // claims.
    if (CryptoModuleOptions.Instance.Base.OffPrintOrderRegenCsr) this.offActions.push(DocumentActions.print);
  }

  override fromDto(dto: DocumentRegenCsrDto): void {
    super.fromDto(dto);
    this.OldCryptoUuid = dto.oldCryptoUuid;
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    const body = toDetailRows([
      ['Дата и время создания', printFormatDateString(this.DocDate)],
      ['Серийный номер (путь к контейнеру)', this.DeviceId],
      ['Открытый ключ', this.KeyStamp],
      ['Владелец сертификата', this.Name],
      ['Серийный номер предыдущего сертификата', this.decimalToHex(this.OldCryptoUuid)],
    ]);
    return super.createDetailsTable([new HistoryItemDetailRowViewModel({ title: '', body, type: HistoryItemDetailTypes.Table })]);
  }

  /** Converted as a `BigInt`, as serials are too long for a number. */
  decimalToHex(text?: string | null): string {
    // `BigInt` throws on a text such as 'x', so whatever isn't plain digits, with or without
    // spaces around them, counts as zero. '255' becomes 255n and then 'FF'.
    const number = /^\s*\d+\s*$/.test(text ?? '') ? BigInt(text ?? '') : 0n;
    // Zero means that there is no serial and gives an empty text, not '0'.
    return number ? number.toString(16).toUpperCase() : '';
  }
}
