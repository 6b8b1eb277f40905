import { Constants } from 'corvane/core/utils/constants';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import type { PickableOffice } from 'corvane/form-controls/view-models/office-form-control.view-model';
import type { DetailRow } from 'corvane/history/view-models/detail-rows';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { DocumentBaseWithCreditSuccessModel } from 'corvane/products/credits/data/models/document-base-with-credit-success.model';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { CreditCreateSuccessViewModel } from './credit-create-success.view-model';

export interface CreditRequestDto {
  amount?: number | string;
  currCode?: string;
  /** The id or the code of the programme. */
  creditProductId?: DocumentId;
  creditProductName?: string;
  creditBranchCode?: string;
}

/** The claim for a credit under one of the bank's programmes. */
export class CreditCreateOrderModel extends DocumentBaseWithCreditSuccessModel {
  Amount = 0;
  CurrCode = 'RUB';
  creditProductId?: DocumentId;
  CreditProductName?: string;
  readonly CreditBranchCode = '1';

  constructor(type = DocumentTypes.credit_req_lite) {
    super(DocumentModules.rozuvoz, type);
    this.Title = 'Заявка на кредит';
    // The form can only be opened from a programme, so the claim can't be copied or changed.
    this.offActions = [DocumentActions.copy, DocumentActions.update];
  }

  get CurrCodeIso(): string {
    return Constants.PrintableCurrencySign[this.CurrCode] ? this.CurrCode : (Constants.BaseCode[this.CurrCode] ?? 'RUB');
  }

  /** The office where the company gets the credit, if it has chosen one. */
  protected get _office(): PickableOffice | undefined {
    return undefined;
  }

  override fromDto(dto: DocumentBaseDto & CreditRequestDto): void {
    super.fromDto(dto);
    this.Amount = parseNumber(dto.amount);
    this.CurrCode = dto.currCode ?? this.CurrCode;
    this.creditProductId = dto.creditProductId;
    this.CreditProductName = dto.creditProductName;
  }

  override toDto(): object {
    const claim: CreditRequestDto = {
      amount: this.Amount,
      currCode: this.CurrCode,
      creditProductId: this.creditProductId,
      creditProductName: this.CreditProductName,
      creditBranchCode: this.CreditBranchCode,
    };
    return { ...super.toDto(), ...claim };
  }

  /** A claim without an amount only sends documents for an earlier claim, so there are no terms to show. */
  override createSuccessInfo(): OfferPurchaseDetailViewModel[] {
    if (!this.Amount) return [];
    const program = { Caption: this.CreditProductName ?? '', Currency: this.CurrCodeIso };
    return new CreditCreateSuccessViewModel(this, program, this._office).DetailsTable;
  }

  /** The rows with the details of the claim, except the amount, which every screen shows differently. */
  describe(): DetailRow[] {
    return [['Наименование продукта', this.CreditProductName]];
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    return super.createDetailsTable(this.describe());
  }
}
