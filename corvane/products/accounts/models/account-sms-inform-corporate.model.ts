/*
 * Turns records about account notifications into models with typed settings. The constructor does
 * the whole mapping, with one parser for the kind, the operations and the period, and prepareData
 * runs it over a list.
 */
import { assertArray } from 'corvane/core/utils/array.utils';
import {
  InformChannel,
  parseInformType,
  parseOperationType,
  parsePeriodType,
  SmsInformOperType,
  SmsInformPeriodsCorporate,
  SmsPeriodsCorporate,
} from '../enums/sms-informing';

export interface AccountSmsInformDto {
  accId?: string | number;
  accNumber?: string;
  contact?: string;
  channel?: string | number;
  informType?: string;
  operationType?: string;
  period?: string;
}

/** A phone or an e-mail address that is informed about an account. */
export class AccountSmsInformCorporateModel {
  AccId: string;
  AccNumber?: string;
  /** A phone or an e-mail address. */
  Contact?: string;
  Channel: InformChannel;
  InformType?: SmsInformPeriodsCorporate;
  OperationType: SmsInformOperType[];
  Period?: SmsPeriodsCorporate;

  constructor(dto: AccountSmsInformDto) {
    this.AccId = String(dto.accId ?? '');
    this.AccNumber = dto.accNumber;
    this.Contact = dto.contact;
    // The channel is compared as a string, so a number and its text match alike. A missing channel
    // becomes 'undefined', which is not the e-mail value, so it falls back to Sms.
    this.Channel = String(dto.channel) === InformChannel.Email ? InformChannel.Email : InformChannel.Sms;
    this.InformType = parseInformType(dto.informType);
    this.OperationType = parseOperationType(dto.operationType);
    this.Period = parsePeriodType(dto.period);
  }

  static prepareData(data?: AccountSmsInformDto | AccountSmsInformDto[] | null): AccountSmsInformCorporateModel[] {
    return assertArray(data).map((dto) => new AccountSmsInformCorporateModel(dto));
  }
}
