/*
 * Carries the application's data between the server's DTO and the form, and lists the contract's
 * number and date for the success page. Contract and account are two optional groups, each led by
 * its number: without it, the group is neither read nor sent. The date is kept as received and
 * formatted only on the way out.
 */
import { convertToDateTime } from 'corvane/core/utils/date-parse.utils';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';

export interface MerchantAcquiringGeneralDto {
  tarifCat?: string;
  tarifSubcat?: string;
  dogNumber?: string;
  contractNum?: string;
  dogDate?: string;
  account?: string;
  cardPayment6?: string;
  businessEnt?: string;
  promotion?: string;
}

/** The tariff, the contract and the account in an application for acquiring. */
export class MerchantAcquiringGeneralModel {
  TarifCat?: string;
  TarifSubcat?: string;
  DogNumber?: string;
  ContractNum?: string;
  /** As the server writes it. */
  DogDate?: string;
  Account?: string;
  CardPayment6?: string;
  BusinessEnt?: string;
  /** Not part of the answer: the form that sends the application sets it. */
  Promotion?: string;

  constructor(dto?: MerchantAcquiringGeneralDto | null) {
    if (dto) this.fromDto(dto);
  }

  /**
   * On a model that is already filled, a DTO without a contract or account number leaves that
   * group as it was, while both tariff fields are overwritten.
   */
  fromDto(dto: MerchantAcquiringGeneralDto): void {
    this.TarifCat = dto.tarifCat;
    this.TarifSubcat = dto.tarifSubcat;
    if (dto.dogNumber) {
      this.DogNumber = dto.dogNumber;
      this.ContractNum = dto.contractNum;
      this.DogDate = dto.dogDate;
    }
    if (dto.account) {
      this.Account = dto.account;
      this.CardPayment6 = dto.cardPayment6;
      this.BusinessEnt = dto.businessEnt;
    }
  }

  /**
   * Spreading undefined or an empty string adds no keys, so a group without its number is missing
   * as a whole.
   */
  toDto(): MerchantAcquiringGeneralDto {
    return {
      tarifCat: this.TarifCat,
      tarifSubcat: this.TarifSubcat,
      ...(this.DogNumber && { dogNumber: this.DogNumber, contractNum: this.ContractNum, dogDate: this._getDate('YYYY-MM-DD') }),
      ...(this.Account && {
        account: this.Account,
        cardPayment6: this.CardPayment6,
        businessEnt: this.BusinessEnt,
        promotion: this.Promotion,
      }),
    };
  }

  createSuccessInfo(): OfferPurchaseDetailViewModel[] {
    return [
      new OfferPurchaseDetailViewModel('Номер договора', this.DogNumber),
      new OfferPurchaseDetailViewModel('Дата договора', this._getDate('DD.MM.YYYY')),
    ];
  }

  /** Undefined for a date that can't be read. */
  private _getDate(format: string): string | undefined {
    // "05.03.2024" becomes "2024-03-05" for the server and stays "05.03.2024" for the user.
    return convertToDateTime(this.DogDate)?.format(format);
  }
}
