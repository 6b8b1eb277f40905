export interface AccountSwiftConnectedDto {
  account?: string;
  serviceCardRef?: string;
  comissionAcc?: string;
  receiverSwift?: string;
  mt_940_day?: unknown;
  mt_940_month?: unknown;
  day_940_m?: string | number;
  mt_941?: unknown;
  mt_942?: unknown;
  sendtime_941_index?: string | number;
  sendtime_942_index?: string | number;
  benToOneString?: unknown;
  noTurnover?: unknown;
}

/** A SWIFT statement service that is connected to an account. */
export class AccountSwiftConnectedModel {
  ServiceCardRef?: string;
  /** The account that pays the commission. */
  AccountCommission?: string;
  ReceiverSwift?: string;
  MT940Day: unknown;
  MT940Month: unknown;
  /** The day of the month on which the monthly statement is sent. */
  MT940MonthNum?: number;
  MT941: unknown;
  MT942: unknown;
  /** The index of the sending time in the bank's list of options. */
  MT941TimeIndex?: string | number;
  MT942TimeIndex?: string | number;
  ShowBenInString: unknown;
  GenerateWithoutAct: unknown;

  constructor(dto: AccountSwiftConnectedDto = {}) {
    this.ServiceCardRef = dto.serviceCardRef;
    this.AccountCommission = dto.comissionAcc;
    this.ReceiverSwift = dto.receiverSwift;
    this.MT940Day = dto.mt_940_day;
    this.MT940Month = dto.mt_940_month;
    if (dto.mt_940_month) this.MT940MonthNum = parseInt(String(dto.day_940_m), 10);
    this.MT941 = dto.mt_941;
    this.MT942 = dto.mt_942;
    this.MT941TimeIndex = dto.sendtime_941_index;
    this.MT942TimeIndex = dto.sendtime_942_index;
    this.ShowBenInString = dto.benToOneString;
    this.GenerateWithoutAct = dto.noTurnover;
  }
}
