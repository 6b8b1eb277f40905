/*
 * Turns a claim to pay cash in into the server's flat contributor fields and back. On reading, the
 * parent classes take the shared order fields first; then the contributor's data goes into the
 * inherited recipient, its address is parsed and the purposes are replaced. On writing, the fields
 * are built from recipient, Amount, IssueDate and OfficeCode and laid over the parent's result.
 * The status and declineInfo are read here but are not among the fields that this class writes.
 */
import { parseDate } from 'corvane/core/utils/date-parse.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { AddressDto } from 'corvane/user/models/address';
import { DocumentCashOrderElectronicModel, toDay } from './document-cash-order-electronic.model';
import { CashPurposeRecord } from './purpose.dto';

/**
 * The wide types serve reading: contributorResident may be a number or a text, and sourcesIncome
 * one record or a list. toDto writes 1 or 0 and a list.
 */
export interface ElectronicContributionOrderDto {
  contributorFullName?: string;
  contributorBirthAddress?: string;
  contributorBirthday?: string;
  contributorDulTypeId?: string;
  contributorDulSer?: string;
  contributorDulNum?: string;
  contributorDulDepCode?: string;
  contributorDulDate?: string;
  contributorDulDepName?: string;
  contributorCountryCode?: string;
  contributorAddress?: string | AddressDto;
  contributorPhone?: string;
  contributorResident?: number | string;
  orderAmount?: number;
  orderDate?: string;
  orderOffice?: string;
  sourcesIncome?: CashPurposeRecord | CashPurposeRecord[];
  orderByDenomination?: 0;
  orderComment?: string;
  status?: string;
  declineInfo?: string;
}

/** An announcement that a person will pay cash into the company's account at an office. */
export class DocumentCashOrderElectronicAnnouncementModel extends DocumentCashOrderElectronicModel {
  status?: string;
  declineInfo?: string;

  constructor() {
    super(DocumentTypes.electronic_contribution_order);
    // Replaces the title that the parent constructor has looked up by document type, so it has to
    // come after super.
    this.Title = 'Внесение наличных';
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const data = dto as ElectronicContributionOrderDto;
    // The document type is parsed from text: '7' gives 7, while a missing, empty or zero id gives
    // undefined. The series and the department code are passed only when filled, so without them
    // recipient keeps what it had. A missing, empty or zero contributorResident means a
    // non-resident.
    this.fromDtoEmployee({
      name: data.contributorFullName,
      birthPlace: data.contributorBirthAddress,
      birthDate: parseDate(data.contributorBirthday),
      docTypeId: parseInt(data.contributorDulTypeId ?? '', 10) || undefined,
      docNum: data.contributorDulNum,
      docDate: parseDate(data.contributorDulDate),
      docOrgan: data.contributorDulDepName,
      countryCode: data.contributorCountryCode,
      address: data.contributorAddress,
      phoneNumber: data.contributorPhone,
      isResident: !['', '0'].includes(String(data.contributorResident ?? '')),
      ...(data.contributorDulSer && { docSer: data.contributorDulSer }),
      ...(data.contributorDulDepCode && { docOrganCode: data.contributorDulDepCode }),
    });
    // Has to follow the copy above, because it works on what recipient holds.
    this.recipient.parseAddress();
    // Without sources in the dto the list of purposes stays as it was.
    if (data.sourcesIncome) this.fromDtoCashSymbols(this.readPurposes(data.sourcesIncome));
    this.status = data.status;
    this.declineInfo = data.declineInfo;
  }

  override toDto(noDocType = false): object {
    const { orderComment, recipient } = this;
    const own: ElectronicContributionOrderDto = {
      contributorFullName: recipient.name,
      contributorBirthAddress: recipient.birthPlace,
      contributorBirthday: toDay(recipient.birthDate),
      contributorDulTypeId: recipient.docTypeId ? String(recipient.docTypeId) : undefined,
      contributorDulNum: recipient.docNum,
      contributorDulDate: toDay(recipient.docDate),
      contributorDulDepName: recipient.docOrgan,
      contributorCountryCode: recipient.countryCode,
      contributorAddress: recipient.address,
      contributorPhone: recipient.phoneNumber,
      contributorResident: recipient.isResident ? 1 : 0,
      orderAmount: this.Amount,
      orderDate: toDay(this.IssueDate),
      orderOffice: this.OfficeCode,
      sourcesIncome: this.purposeOfWithdrawal,
      orderByDenomination: 0,
      ...(recipient.docSer && { contributorDulSer: recipient.docSer }),
      ...(recipient.docOrganCode && { contributorDulDepCode: recipient.docOrganCode }),
      ...(orderComment && { orderComment }),
    };
    // The own fields come last, so they win where the parent has written the same key.
    return { ...super.toDto(noDocType), ...own };
  }
}
