import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { readBankDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ServiceOrderModel } from './service-order.model';

/** The contract for accepting card payments in the company's shops. */
export class AcquiringContracts extends ServiceOrderModel {
  Fullname?: string;
  /** "DD.MM.YYYY"; empty without a valid date. */
  FormatDocDate = '';
  /** It waits for the company's signature. */
  AllowSignAction = false;

  constructor(dto?: object) {
    super(DocumentTypes.acquiring_contract, 'Договор на эквайринг');
    if (dto) this.fromDto(dto);
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { docDate, fullname, id, signStatus, status } = dto as Partial<Record<string, string>>;
    this.Fullname = fullname;
    this.FormatDocDate = formatDateTostring(readBankDate(docDate));
    this.AllowSignAction = Boolean(id && status) && parseInt(signStatus ?? '', 10) !== DocumentSignStatuses.signed;
  }
}
