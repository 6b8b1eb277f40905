/*
 * Draws the paper checkbook request in two steps: first the account, the amount and the optional
 * nominals, then the place of issue and, if `Model.Notify` is set, the receiver's notice. Input
 * goes into the controls of the Model, which outlives the switch between steps. Step 1 also offers
 * a way out to the electronic checkbook, which `handle` opens in place of this page.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CashOrderViewModel } from 'corvane/claims/cash-order/form/cash-order.view-model';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CashNominalsComponent } from 'src/app.mobile/custom.module/cash-order/cash-nominals.component';
import { CashOrderFormBaseComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-form-base.component';
import { CashPlaceComponent } from 'src/app.mobile/custom.module/cash-order/cash-place.component';
import { CashReceiverNoticeComponent } from 'src/app.mobile/custom.module/cash-order/cash-receiver-notice.component';

/**
 * The nominals appear only while `Model.isByNominals` is true, below the checkbox bound to
 * `OrderByNominal`. The limit in the first notice and the hour up to which cash for tomorrow can
 * be ordered are taken from the Model, so neither is fixed in the text. The link to the electronic
 * checkbook is a real button with `type="button"`, which keeps a click from submitting a
 * surrounding form.
 */
@Component({
  selector: 'paper-checkbook-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CashNominalsComponent,
    CashPlaceComponent,
    CashReceiverNoticeComponent,
    CheckboxFormControlMobileComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    SelectProductFormControlComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = Model.ControlsMap;
    @if (currentStep === 1) {
      <kw-form-group isFirst>
        <kw-notification-alert type="default">
          {{ 'Заполните заявку, если заказываете более' | translate }} <span class="amount">{{ Model.infoText }}</span>
          {{ 'по бумажному чеку. Можно указать любую' | translate }}
          {{ 'сумму наличных, если выбран определенный номинал купюр' | translate }}
        </kw-notification-alert>
        <select-product-control useScrollToControl [model]="fields.AccId" [form]="Model.Form" />
        <amount-control useScrollToControl [model]="fields.Amount" [form]="Model.Form" />
        <checkbox-control [model]="fields.OrderByNominal" [form]="Model.Form" />
      </kw-form-group>
      @if (Model.isByNominals) {
        <cash-nominals [model]="Model.Nominals" />
      }
      <kw-form-group>
        <p>
          {{ 'По электронному чеку наличные выдают без чековой книжки, в том числе в день заказа' | translate }}
          <button type="button" (click)="handle()">{{ 'Оформить' | translate }}</button>
        </p>
      </kw-form-group>
    } @else {
      <cash-place [form]="Model">
        <p>
          {{ 'Наличные на завтра можно заказать до' | translate }} {{ Model.IssueDay.timeOfIssue }}
          {{ 'по московскому времени' | translate }}
        </p>
      </cash-place>
      @if (Model.Notify) {
        <cash-receiver-notice [notice]="Model.Notice" [form]="Model.Form" />
      }
    }
  `,
  styles: `
    p {
      font: var(--font-small);
      color: var(--text-muted);
    }

    button {
      display: block;
      min-width: var(--touch-target);
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class PaperCheckbookFormComponent extends CashOrderFormBaseComponent<CashOrderViewModel> {
  /**
   * Has to agree with the 'electronic-checkbook' entry of the cash order routes; the compiler
   * doesn't check it. That entry doesn't depend on EnableCashOrder.
   */
  protected readonly electronicCheckRouteFullLink = '/cabinet/cash-order/electronic-checkbook';

  /**
   * Because this class has its own constructor, it must call `super()`, and `_router` is assigned
   * only after that call.
   */
  constructor(private readonly _router: Router) {
    super();
  }

  /**
   * Leaves the paper form for the electronic one. `replaceUrl` puts the new address in place of
   * this one in the history, so going back skips the abandoned form. The entered values aren't
   * passed along. `void` marks that the result of the navigation is deliberately not awaited.
   */
  protected handle(): void {
    void this._router.navigate([this.electronicCheckRouteFullLink], { replaceUrl: true });
  }
}
