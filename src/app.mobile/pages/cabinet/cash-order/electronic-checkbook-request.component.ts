import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CashOrderElectronicCheckbookViewModel } from 'corvane/claims/cash-order/form/cash-order-electronic-checkbook.view-model';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { SelectProductFormControlComponent } from 'corvane/form-controls/components/product-picker/select-product-form-control.component';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { RequiredComponent } from 'corvane/mobile/required/required.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CashNominalsComponent } from 'src/app.mobile/custom.module/cash-order/cash-nominals.component';
import { CashOrderPurposesComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-purposes.component';
import { CashPlaceComponent } from 'src/app.mobile/custom.module/cash-order/cash-place.component';
import { CashReceiverNoticeComponent } from 'src/app.mobile/custom.module/cash-order/cash-receiver-notice.component';
import { CashRecipientComponent } from 'src/app.mobile/custom.module/cash-order/cash-recipient.component';

@Component({
  selector: 'electronic-checkbook-request',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CashNominalsComponent,
    CashOrderPurposesComponent,
    CashPlaceComponent,
    CashReceiverNoticeComponent,
    CashRecipientComponent,
    CheckboxFormControlMobileComponent,
    DatePickerFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    RequiredComponent,
    RouterLink,
    SelectProductFormControlComponent,
    TextFormMobileControlComponent,
    TranslatePipe,
  ],
  template: `
    @let fields = model.ControlsMap;
    @if (currentStep === 1) {
      <kw-form-group isFirst>
        <select-product-control useScrollToControl [model]="fields.AccId" [form]="model.Form" />
        @if (model.isElectronicCheckbookStopped) {
          <kw-notification-alert type="attention">
            {{ 'Услуга «Электронный чек» не подключена к этому счёту и Вы не можете отправить заявку.' | translate }}
            <a replaceUrl routerLink="/cabinet/cash-order/connect" [queryParams]="{ accountId: model.account?.Id }">
              {{ 'Подключить услугу' | translate }}
            </a>
          </kw-notification-alert>
        }
        <amount-control useScrollToControl [model]="fields.Amount" [form]="model.Form" />
      </kw-form-group>
      <cash-order-purposes [model]="model.Purposes" [warningText]="amountNotMatch" />
      <kw-form-group><checkbox-control [model]="fields.OrderByNominal" [form]="model.Form" /></kw-form-group>
      @if (model.isByNominals) {
        <cash-nominals [model]="model.Nominals" />
      }
      <kw-form-group>
        <checkbox-control [model]="fields.isCreditProgram" [form]="model.Form" />
        @if (model.isCreditProgram) {
          <app-required><text-control useScrollToControl [model]="fields.creditContractNumber" [form]="model.Form" /></app-required>
          <app-required><date-picker-control useScrollToControl [model]="fields.creditContractDate" [form]="model.Form" /></app-required>
        }
      </kw-form-group>
    } @else {
      <cash-recipient [form]="model" />
      <cash-place [form]="model">
        @let isToday = model.IssueDay.isTodayIssueDate;
        <kw-notification-alert type="default">
          @if (!model.showTimeforClaimingAlert) {
            @if (isToday && !model.isOverLimit) {
              {{ 'Не гарантируем выдачу денежных средств по заявкам, оформленным на текущий день.' | translate }}
            }
            {{ 'Если сумма всех заявок с выдачей в один день превысит 500 000 ₽, может быть списана повышенная комиссия.' | translate }}
            <br />
          } @else if (!isToday) {
            {{ 'Банк подготовит наличные к выбранному дню.' | translate }}
            <br />
          } @else if (model.isOverLimit) {
            {{ lateOrder | translate }}
            <br />
          }
          {{ 'Наличные выдаются, если в день выдачи на счете достаточно средств и нет неисполненных распоряжений' | translate }}
        </kw-notification-alert>
      </cash-place>
      @if (model.Notify) {
        <cash-receiver-notice [notice]="model.Notice" [form]="model.Form" />
      }
    }
  `,
  styles: `
    a {
      color: var(--link);
    }
  `,
})
export class ElectronicCheckbookRequestComponent {
  @Input({ required: true }) model!: CashOrderElectronicCheckbookViewModel;
  @Input() currentStep = 1;

  protected readonly amountNotMatch = CashOrderElectronicCheckbookViewModel.AMOUNT_NOT_MATCH;
  protected readonly lateOrder =
    'Банк не гарантирует выдачу денежных средств текущим днем по Электронным чекам, отправленным в Банк за 1 час до окончания времени обслуживания клиентов.';
}
