/*
 * Holds the claim for a bank guarantee and converts it between the server's flat fields and one
 * nested purchase object. fromDto gathers the separate fields into `tenderteh`, and toDto spreads
 * them out again through toTenderDto, so a change to a purchase field has to be made on both
 * sides. The prepaid kind of guarantee is put together when reading and split up again when
 * sending. createDetailsTable turns the same data into rows for the history.
 */
import { amountToPrintable } from 'corvane/core/utils/amount.utils';
import { formatDateOnlyString, formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';
import { FormatPhoneNumberPipe } from 'corvane/shared/pipes/format-phone-number.pipe';
import { getGuaranteeTypeCaption, GuaranteeTypes } from './guarantee-types';

/**
 * The method is taken off the pipe and called without it, so this works only as long as
 * `transform` doesn't use `this`.
 */
const { transform: formatPhoneNumber } = new FormatPhoneNumberPipe();

export interface GuaranteeDto {
  creditProductId?: DocumentId;
  contactPersonFio?: string;
  contactPersonPhone?: string;
  contactPersonEmail?: string;
  /** 1 if the claim contains a purchase. */
  tenderteh?: 0 | 1;
  sumReq?: number;
  lotNumber?: string;
  typeReq?: string;
  isPrepaid?: boolean | string;
  docDateEnd?: string;
  creditOfficeCode?: string;
  currCode?: string;
}

/** The purchase for which the guarantee is needed. */
export interface BankExpressGuaranteeTendertehModel {
  purchaseNumber: string;
  amountGuarantee: number;
  typeGuarantee: GuaranteeTypes;
  date: Date;
}

/** The claim for a bank guarantee. */
export class BankExpressGuaranteeModel extends DocumentBaseWithCreditSuccessModel {
  CreditProductId?: DocumentId;
  CreditBranchCode?: string;
  CurrCode?: string;
  fullName?: string;
  phoneNumber?: string;
  email?: string;
  tenderteh?: BankExpressGuaranteeTendertehModel;

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.guarantee_request);
    this.Title = 'Заявка на банковскую экспресс-гарантию';
    // The form can only be opened from a programme, so the claim can't be copied or changed.
    this.offActions = [DocumentActions.copy, DocumentActions.update];
  }

  override fromDto(dto: DocumentBaseDto & GuaranteeDto): void {
    super.fromDto(dto);
    this.CreditProductId = dto.creditProductId;
    this.CreditBranchCode = dto.creditOfficeCode;
    this.CurrCode = dto.currCode;
    this.fullName = dto.contactPersonFio;
    this.phoneNumber = dto.contactPersonPhone;
    this.email = dto.contactPersonEmail;
    // The contact data is filled in even when there is no purchase. The flag alone isn't enough: a
    // claim with `tenderteh` 1 but no `docDateEnd` also ends here, and the model's `tenderteh`
    // keeps the value it had before.
    if (!dto.tenderteh || !dto.docDateEnd) return;
    // `isPrepaid` can be a boolean or a string, so it is compared as text: true, 'true' and '1'
    // give BgikPrepaid, whatever `typeReq` says. A missing sum becomes NaN and an unreadable date
    // an invalid Date, so the purchase is created all the same.
    this.tenderteh = {
      purchaseNumber: dto.lotNumber ?? '',
      amountGuarantee: Number(dto.sumReq),
      typeGuarantee: ['true', '1'].includes(String(dto.isPrepaid)) ? GuaranteeTypes.BgikPrepaid : (dto.typeReq as GuaranteeTypes),
      date: parseDate(dto.docDateEnd) ?? new Date(NaN),
    };
  }

  override toDto(): object {
    const claim: GuaranteeDto = {
      creditProductId: this.CreditProductId,
      contactPersonFio: this.fullName,
      contactPersonPhone: this.phoneNumber,
      contactPersonEmail: this.email,
      tenderteh: this.tenderteh ? 1 : 0,
      ...(this.tenderteh && toTenderDto(this.tenderteh)),
    };
    // The claim's own fields come last and replace fields of the same name from the base, even
    // where their value is undefined.
    return { ...super.toDto(), ...claim };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // Without a purchase all four values are undefined. Their rows are still passed on, just
    // without a value.
    const { amountGuarantee, date, purchaseNumber, typeGuarantee } = this.tenderteh ?? {};
    return super.createDetailsTable([
      ['Контактное лицо', this.fullName],
      ['Телефон', this.phoneNumber && formatPhoneNumber(this.phoneNumber)],
      ['Электронная почта', this.email],
      ['Номер закупки', purchaseNumber],
      ['Сумма гарантии', amountGuarantee && amountToPrintable(amountGuarantee, 'RUB')],
      ['Тип гарантии', getGuaranteeTypeCaption(typeGuarantee)],
      ['Срок гарантии', date && formatDateTostring(date)],
    ]);
  }
}

function toTenderDto({ amountGuarantee, date, purchaseNumber, typeGuarantee }: BankExpressGuaranteeTendertehModel): GuaranteeDto {
  // BgikPrepaid is sent as `typeReq` 'bgik' with `isPrepaid` true. Bgut is sent as 'bgut' without
  // the key `isPrepaid`, because spreading false adds nothing.
  const isPrepaid = typeGuarantee === GuaranteeTypes.BgikPrepaid;
  return {
    sumReq: amountGuarantee,
    lotNumber: purchaseNumber,
    typeReq: isPrepaid ? GuaranteeTypes.Bgik : typeGuarantee,
    ...(isPrepaid && { isPrepaid }),
    docDateEnd: formatDateOnlyString(date, false),
  };
}
