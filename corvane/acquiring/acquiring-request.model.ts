/*
 * Turns the server's record of a card acceptance request into models that the screens read. The
 * request's `fromDto` lets the base class read the record first, then builds an outlet model from
 * every outlet record. An outlet copies its plain fields once but keeps the record, from which it
 * puts the full name together on demand.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';

export interface AcquiringOutletDto {
  name?: string;
  address?: string;
  contactLastname?: string;
  contactFirstname?: string;
  contactMiddlename?: string;
  contactPhone?: string;
}

/** An outlet where the company wants to accept cards, with its contact person. */
export class AcquiringOutletModel {
  readonly Name?: string;
  readonly Address?: string;
  readonly ContactPhone?: string;

  constructor(private readonly _dto: AcquiringOutletDto) {
    this.Name = _dto.name;
    this.Address = _dto.address;
    this.ContactPhone = _dto.contactPhone;
  }

  getFullName(): string {
    // Last name first. Absent and empty parts are dropped before joining, so a missing middle name
    // leaves no double or trailing space.
    const { contactFirstname, contactLastname, contactMiddlename } = this._dto;
    return [contactLastname, contactFirstname, contactMiddlename].filter(Boolean).join(' ');
  }
}

/** A request to accept cards. */
export class AcquiringRequestModel extends DocumentBaseModel {
  /** A code of the dictionary of such requests. */
  AcquiringType = '';
  Outlet: AcquiringOutletModel[] = [];

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.acquiring_request);
    this.Title = 'Заявка на эквайринг';
    this.offActions = [DocumentActions.copy, DocumentActions.update];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { acquiringType, outlet } = dto as { acquiringType?: string | number; outlet?: AcquiringOutletDto | AcquiringOutletDto[] };
    // `??` replaces only null and undefined, so a numeric code 0 becomes '0' and not an empty
    // text.
    this.AcquiringType = String(acquiringType ?? '');
    // The server may send one outlet or a list of them; from here on it is a list.
    this.Outlet = assertArray(outlet).map((record) => new AcquiringOutletModel(record));
  }
}
