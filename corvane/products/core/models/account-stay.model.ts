import { assertArray } from 'corvane/core/utils/array.utils';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { dateOrNone } from './product-base.model';
import { AccountStayDto, FlagDto, StayRecommendationsDto } from './product.dto';

/** A restriction on an account: an arrest, a stop of payments, a ban on debiting. */
export class AccountStayModel extends DocumentBaseModel {
  Type = '';
  /** The code of the authority that has imposed the restriction. */
  staySource = '';
  Amount = 0;
  Currency = '';
  BeginDate?: Date;
  Reason = '';
  AccountNumber = '';
  /** The priorities of the payments that are still allowed. */
  AvailablePaymentUrgents?: string;
  /** The name of the authority. */
  StayOrganization = '';
  recommendations?: StayRecommendationsDto;

  constructor(dto?: AccountStayDto | null) {
    super(undefined, DocumentTypes.account_stay);
    if (dto) this.fromDto(dto);
  }

  /** Some answers only tell by a flag whether there are restrictions. */
  static prepareData(list?: AccountStayDto | AccountStayDto[] | FlagDto | null): AccountStayModel[] {
    return assertArray<AccountStayDto | FlagDto>(list)
      .filter((dto) => typeof dto === 'object')
      .map((dto) => new AccountStayModel(dto));
  }

  override fromDto(dto: AccountStayDto): void {
    super.fromDto(dto);
    this.Type = dto.type ?? '';
    this.staySource = dto.staySource ?? '';
    this.Amount = parseNumber(dto.amount);
    this.Currency = dto.currency ?? '';
    this.BeginDate = dateOrNone(dto.beginDate);
    this.Reason = dto.reason ?? '';
    this.AccountNumber = dto.accountNumber ?? '';
    this.AvailablePaymentUrgents = dto.availablePaymentUrgents;
    this.StayOrganization = dto.stayOrganization ?? '';
    this.recommendations = dto.recommendations;
  }
}
