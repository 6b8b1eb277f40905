import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { countUnits } from 'corvane/core/utils/count-units';
import { DepositClaimModel } from './deposit-claim.model';

export interface DepositOpeningDto {
  amount?: number | string;
  progContrId?: number | string;
  offerRef?: number | string;
  progCaption?: string;
  progCurrency?: string;
  progValidDay?: number | string;
}

/** The claim to open a deposit. */
export class DepositOpeningModel extends DepositClaimModel {
  Amount = 0;
  /** The id of the programme or of the personal offer. */
  ProgContrId = '';
  /** The id of the personal offer, which can be accepted only once. */
  OfferRef?: number | string;
  /** The name of the programme when the claim was made. */
  ProgCaption = '';
  /** The letter code of the currency. */
  ProgCurrency = '';
  /** In days. */
  ProgValidDay = 0;

  constructor() {
    super(DocumentTypes.request_open_contr, 'Заявление на открытие депозита');
  }

  /** The signing page reads the currency from this property. */
  get CurrCodeIso(): string {
    return this.ProgCurrency;
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { amount, offerRef, progCaption, progContrId, progCurrency, progValidDay } = dto as DepositOpeningDto;
    this.Amount = parseNumber(amount);
    this.ProgContrId = String(progContrId ?? offerRef ?? '');
    this.OfferRef = offerRef;
    this.ProgCaption = progCaption ?? '';
    this.ProgCurrency = progCurrency ?? '';
    this.ProgValidDay = parseNumber(progValidDay);
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable([
      ['Срок депозита', countUnits(this.ProgValidDay, 'day')],
      ['Счет списания', this.AccNumber],
      ['Счет перечисления по окончанию срока', this.EndAccNumber],
    ]);
  }
}
