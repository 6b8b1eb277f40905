/** The view models that every feature builds its screens from. */
export { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
export { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
export { DetailTypes } from './detail-types';
export { OfferPurchaseDetailViewModel } from './offer-purchase-detail.view-model';
