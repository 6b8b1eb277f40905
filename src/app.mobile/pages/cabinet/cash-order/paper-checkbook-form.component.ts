import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CashOrderViewModel } from 'corvane/claims/cash-order/form/cash-order.view-model';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CashNominalsComponent } from 'src/app.mobile/custom.module/cash-order/cash-nominals.component';
import { CashPlaceComponent } from 'src/app.mobile/custom.module/cash-order/cash-place.component';
import { CashReceiverNoticeComponent } from 'src/app.mobile/custom.module/cash-order/cash-receiver-notice.component';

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
    @let fields = model.ControlsMap;
    @if (currentStep === 1) {
      <kw-form-group isFirst>
        <kw-notification-alert type="default">
          {{ 'Заполните заявку, если заказываете более' | translate }} <span class="amount">{{ model.infoText }}</span>
          {{ 'по бумажному чеку. Можно указать любую' | translate }}
          {{ 'сумму наличных, если выбран определенный номинал купюр' | translate }}
        </kw-notification-alert>
        <select-product-control useScrollToControl [model]="fields.AccId" [form]="model.Form" />
        <amount-control useScrollToControl [model]="fields.Amount" [form]="model.Form" />
        <checkbox-control [model]="fields.OrderByNominal" [form]="model.Form" />
      </kw-form-group>
      @if (model.isByNominals) {
        <cash-nominals [model]="model.Nominals" />
      }
      <kw-form-group>
        <p>
          {{ 'По электронному чеку наличные выдают без чековой книжки, в том числе в день заказа' | translate }}
          <button type="button" (click)="handle()">{{ 'Оформить' | translate }}</button>
        </p>
      </kw-form-group>
    } @else {
      <cash-place [form]="model">
        <p>
          {{ 'Наличные на завтра можно заказать до' | translate }} {{ model.IssueDay.timeOfIssue }}
          {{ 'по московскому времени' | translate }}
        </p>
      </cash-place>
      @if (model.Notify) {
        <cash-receiver-notice [notice]="model.Notice" [form]="model.Form" />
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
      min-height: var(--touch-target);
      color: var(--link);
    }
  `,
})
export class PaperCheckbookFormComponent {
  @Input({ required: true }) model!: CashOrderViewModel;
  @Input() currentStep = 1;

  constructor(private readonly _router: Router) {}

  protected handle(): void {
    void this._router.navigate(['/cabinet/cash-order/electronic-checkbook'], { replaceUrl: true });
  }
}
