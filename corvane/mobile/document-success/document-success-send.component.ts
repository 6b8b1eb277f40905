/*
 * Shows the result described by `model` and leaves acting on a button to the parent, which gets
 * the tapped one through `onClick`. The getters work out from the model at each read whether a
 * primary button exists and whether the operation failed, so a replaced model needs no further
 * update. `size` becomes a class of the host element, `size_m` by default.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { toMarkup } from 'corvane/core/modals/alert-markup';
import { LoaderComponent } from 'corvane/shared/components/web/loader/loader.component';
import { OfferPurchaseDetailMobileComponent } from 'corvane/shared/components/detail-rows/offer-purchase-detail-mobile.component';
import { IconComponent } from 'corvane/shared/components/icon/icon.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { DocumentSuccessSendButtonViewModel } from './document-success-send-button.view-model';
import { DocumentSuccessSendIconEnum } from './document-success-send-icon.enum';

export interface SuccessSendModel {
  title?: string;
  /** What happens next. */
  text?: string;
  mainIcon?: DocumentSuccessSendIconEnum;
  /**
   * `null` and `undefined` both count as no buttons in `hasNextStep`.
   */
  buttons?: DocumentSuccessSendButtonViewModel[] | null;
  details?: OfferPurchaseDetailViewModel[] | null;
  loading?: boolean;
}

/** The success screen: how an operation ended, its details and what can be done next. */
@Component({
  selector: 'document-success-send',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IconComponent, KwUiButtonComponent, LoaderComponent, OfferPurchaseDetailMobileComponent, TranslatePipe],
  templateUrl: './document-success-send.component.html',
  styleUrl: './document-success-send.component.scss',
  host: { '[class]': '"size_" + size' },
})
export class DocumentSuccessSendComponent {
  @Input() model?: SuccessSendModel;
  @Input() size = 'm';
  /** Emits the tapped button. The surrounding component runs its action or opens its route. */
  @Output() readonly onClick = new EventEmitter<DocumentSuccessSendButtonViewModel>();

  /**
   * A template can reach only members of its component, so the imported function is repeated as a
   * field.
   */
  readonly toMarkup = toMarkup;
  readonly IconPath = 'corvane/Content/images/svg/success-btns/';

  /** Whether the user is expected to do something next. */
  get hasNextStep(): boolean {
    // One button with the style `primary` is enough. Without a model or buttons the chain gives
    // undefined, which `Boolean` turns into false.
    return Boolean(this.model?.buttons?.some(({ Style }) => Style === 'primary'));
  }

  get isError(): boolean {
    // The icon is the sole sign of a failure: a model without `mainIcon` counts as no error,
    // whatever its text says.
    return this.model?.mainIcon === DocumentSuccessSendIconEnum.DoneFull_Error;
  }
}
