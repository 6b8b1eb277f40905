/*
 * Carries one trade point between a form and the claim by renaming its fields in both directions.
 * `fromDto` and `toDto` mirror each other, so a field that is added to only one of them gets lost
 * on the way.
 */
import type { SbpTradePointDto } from './sbp-claim.dto';

/** A trade point in a claim. */
export class SbpConnectTcpModel {
  /** A trade point always receives payments. */
  readonly IncomingPayments = true;
  NameTtTsp?: string;
  /** In Latin letters, as the payment system shows it abroad. */
  NameEnTtTsp?: string;
  AddressTsp?: string;
  ContactPersonTsp?: string;
  ContactPhoneTsp?: string;
  ActivitySphere?: string;
  /** The MCC code. */
  ActivityType?: string;
  ContactEmail?: string;
  GroupCat?: string;

  constructor(dto?: SbpTradePointDto) {
    // Without a DTO the fields stay `undefined` until they are assigned one by one.
    if (dto) this.fromDto(dto);
  }

  /**
   * Each field is overwritten, even with `undefined` where the DTO lacks it, so nothing of the
   * former content stays. `incomingPayments` isn't read, because it is constant here.
   */
  fromDto(dto: SbpTradePointDto): void {
    this.NameTtTsp = dto.nameTtTsp;
    this.NameEnTtTsp = dto.nameEnTtTsp;
    this.AddressTsp = dto.addressTsp;
    this.ContactPersonTsp = dto.contactPersonTsp;
    this.ContactPhoneTsp = dto.contactPhoneTsp;
    this.ActivitySphere = dto.activitySphere;
    this.ActivityType = dto.activityType;
    this.ContactEmail = dto.contactEmail;
    this.GroupCat = dto.groupCat;
  }

  toDto(): SbpTradePointDto {
    // Fields without a value stay in the object as `undefined`, and `JSON.stringify` leaves such
    // keys out.
    return {
      incomingPayments: this.IncomingPayments,
      nameTtTsp: this.NameTtTsp,
      nameEnTtTsp: this.NameEnTtTsp,
      addressTsp: this.AddressTsp,
      contactPersonTsp: this.ContactPersonTsp,
      contactPhoneTsp: this.ContactPhoneTsp,
      activitySphere: this.ActivitySphere,
      activityType: this.ActivityType,
      contactEmail: this.ContactEmail,
      groupCat: this.GroupCat,
    };
  }
}
