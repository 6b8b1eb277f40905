import { getBankToday } from 'corvane/core/utils/calendar.utils';
import { formatDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentTransferBaseModel, DocumentTransferDto } from 'corvane/document/models/document-transfer-base.model';

/** A document of the salary project. The bank sets its date when it is saved. */
export abstract class SalaryProjectItemModel extends DocumentTransferBaseModel {
  readonly CurrCodeIso = 'RUB';
  /** The company that pays. */
  FullName?: string;

  override fromDto(dto: DocumentTransferDto & { fullname?: string }): void {
    super.fromDto(dto);
    this.FullName = dto.fullname;
  }

  override toDto(noDocType = false): object {
    const { accId: _account, agreeRules: _rules, ...dto } = super.toDto(noDocType) as Record<string, unknown>;
    return { ...dto, docType: this.DocType, docDate: formatDateOnlyString(getBankToday(), false) };
  }
}
