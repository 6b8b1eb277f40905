/*
 * Carries an express credit claim between the form, the server and the history page. `Term` is
 * kept as a number of its own, while the remaining express fields travel together in `more` under
 * the server's names. `fromDto` and `toDto` extend the base conversion in the two directions, and
 * `describe` appends the express rows to those of the base claim.
 */
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { CreditCreateOrderModel, CreditRequestDto } from 'corvane/products/credits/programs/credit-create-order.model';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';

/**
 * The method is detached from its pipe and runs without `this`, so it works only as long as
 * `transform` uses no instance members.
 */
const { transform: formatPhoneNumber } = new FormatPhoneNumberPipe();

export interface CreditExpressDto extends CreditRequestDto {
  term?: number | string;
  contactPersonFio?: string;
  contactPersonPhone?: string;
  contactPersonEmail?: string;
  creditOfficeCode?: string;
  creditOfficeName?: string;
  subjectId?: string;
  subjectSigncode?: string;
  // Only in the new process (NKK).
  interestRate?: string;
  reorg?: 0 | 1;
  reorgFullName?: string;
  reorgShortName?: string;
  reorgOgrn?: string;
}

/** The claim for an express credit. */
export class CreditExpressCreateOrderModel extends CreditCreateOrderModel {
  Term = 0;
  /** The other fields of the claim, with the server's names. */
  more: Omit<CreditExpressDto, keyof CreditRequestDto | 'term'> = {};

  constructor(type = DocumentTypes.credit_req_express) {
    super(type);
    this.Title = 'Заявка на экспресс-кредит';
  }

  /**
   * Undefined, rather than an object with an empty name, when no office name is known.
   */
  protected override get _office() {
    return this.more.creditOfficeName ? { Objname: this.more.creditOfficeName } : undefined;
  }

  override fromDto(dto: DocumentBaseDto & CreditExpressDto): void {
    super.fromDto(dto);
    const { contactPersonEmail, contactPersonFio, contactPersonPhone, creditOfficeCode, creditOfficeName } = dto;
    this.Term = parseNumber(dto.term);
    this.more = { contactPersonEmail, contactPersonFio, contactPersonPhone, creditOfficeCode, creditOfficeName };
  }

  override toDto(): object {
    // `more` is spread last and would win over an equal key. Its type prevents that by leaving out
    // `term` and the keys of `CreditRequestDto`.
    return { ...super.toDto(), term: this.Term, ...this.more };
  }

  /** A claim without an amount only sends documents for an earlier claim. */
  override getSuccessTitle(): string | undefined {
    const title = super.getSuccessTitle();
    // If the base class gives no title, none is returned here either. The amount matters only once
    // there is a title to replace.
    return title && !this.Amount ? 'Документы отправлены' : title;
  }

  /**
   * A term of 0 means that none is known and becomes undefined. The phone is formatted only if
   * there is one.
   */
  override describe(): DetailRow[] {
    const { contactPersonEmail, contactPersonFio, contactPersonPhone, creditOfficeName } = this.more;
    return [
      ...super.describe(),
      ['Срок в месяцах', this.Term || undefined],
      ['Отделение банка', creditOfficeName],
      ['Контактное лицо', contactPersonFio],
      ['Телефон', contactPersonPhone && formatPhoneNumber(contactPersonPhone)],
      ['Электронная почта', contactPersonEmail],
    ];
  }
}
