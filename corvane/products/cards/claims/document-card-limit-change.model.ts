import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { hasFailed } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentOrderModel } from 'corvane/document/models/document-order.model';
import { CardLimitChangeDto } from './card-claims.dto';

/** The claim to change one limit of a card for the day, the month or both. */
export class DocumentCardLimitChangeModel extends DocumentOrderModel {
  CardId?: DocumentId;
  /** 1 for cash, 2 for purchases, 3 for transfers to individuals. */
  LimitType?: number;
  NoChangeDay?: number;
  MaxAmountDay?: number;
  NoChangeMonth?: number;
  MaxAmountMonth?: number;
  IsLimitChangedDay = false;
  IsLimitChangedMonth = false;

  constructor() {
    super(DocumentTypes.card_limit_change_request);
    this.Title = 'Заявка на изменение лимитов карты';
    this.offActions = [DocumentActions.show_receipt, DocumentActions.update, DocumentActions.create, DocumentActions.cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const claim = dto as CardLimitChangeDto;
    this.CardId = claim.cardId;
    this.LimitType = claim.limitType;
    this.NoChangeDay = claim.noChangeDay;
    this.MaxAmountDay = claim.maxAmountDay;
    this.NoChangeMonth = claim.noChangeMonth;
    this.MaxAmountMonth = claim.maxAmountMonth;
    // Without a flag the bank has done what the claim asks, unless it has refused the claim.
    const isTaken = !hasFailed(this.Status.Status);
    this.IsLimitChangedDay = isSet(claim.isLimitChangedDay ?? isTaken);
    this.IsLimitChangedMonth = isSet(claim.isLimitChangedMonth ?? isTaken);
  }

  override toDto(noDocType = false): object {
    return {
      ...super.toDto(noDocType),
      cardId: this.CardId,
      limitType: this.LimitType,
      noChangeDay: this.NoChangeDay,
      maxAmountDay: this.MaxAmountDay,
      noChangeMonth: this.NoChangeMonth,
      maxAmountMonth: this.MaxAmountMonth,
    } satisfies CardLimitChangeDto;
  }
}
