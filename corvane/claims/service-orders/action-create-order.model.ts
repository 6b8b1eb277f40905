/*
 * Carries a promotion claim from the server's data to the details table, and from the user's
 * choice to a request. The two directions differ: the account's number and the promotion's name
 * are read for display, whereas the account's id is sent. Only the ids of the package and the
 * promotion go both ways.
 */
import { getNowDateOnlyString } from 'corvane/core/utils/date-format.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { ServiceOrderModel } from './service-order.model';

interface PromoDto {
  accNumber?: string;
  packId?: string | number;
  promoId?: string | number;
  promoName?: string;
}

/** The claim to take part in one of the bank's promotions. */
export class ActionCreateOrderModel extends ServiceOrderModel {
  /**
   * `fromDto` doesn't fill this, so it has to be set before `toDto` for the request to name an
   * account.
   */
  AccId?: string;
  AccNumber?: string;
  /** The service package that belongs to the promotion. */
  PackId?: string | number;
  PromoId?: string | number;
  PromoName?: string;

  constructor() {
    super(DocumentTypes.promo_request, 'Заявка на подключение акции');
    this.offActions = [DocumentActions.cancel, DocumentActions.request_cancel];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { accNumber, packId, promoId, promoName } = dto as PromoDto;
    this.AccNumber = accNumber;
    this.PackId = packId;
    this.PromoId = promoId;
    this.PromoName = promoName;
  }

  override toDto(): object {
    const { AccId: accId, PackId: packId, PromoId: promoId } = this;
    // The keys after the spread win over those of the base class, so `docDate` is the day of this
    // call.
    return { ...super.toDto(true), docDate: getNowDateOnlyString(), accId, packId, promoId };
  }

  override createDetailsTable(): HistoryItemDetailRowViewModel[] {
    // The package's row holds an object with the id instead of a text; without an id it gets the
    // empty value itself.
    return super.createDetailsTable([
      ['Наименование акции', this.PromoName],
      ['Пакет по акции', this.PackId && { rkoNameByPackageId: this.PackId }],
      ['Счет подключения акции', this.AccNumber],
    ]);
  }
}
