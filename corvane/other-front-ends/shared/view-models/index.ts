/** The view models that every feature builds its screens from. */
export { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
export { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
export { DetailTypes } from 'corvane/shared/view-models/detail-types';
export { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
