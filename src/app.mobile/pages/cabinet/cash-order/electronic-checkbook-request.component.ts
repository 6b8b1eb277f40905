/*
 * Draws the electronic checkbook request in two steps. Step 1 asks for the account, amount,
 * purposes, optional nominals and credit contract; any other step shows the recipient, the place
 * and day of issue, and the receiver's notice if `Model.Notify` is set. What the user enters lives
 * in the Model, whose controls all belong to `Model.Form`, so switching steps destroys the drawn
 * fields but not their values. If the service isn't connected to the chosen account, a link leads
 * to the connecting page, for example `connect?accountId=42`; it replaces the current history
 * entry, so going back doesn't return to this form.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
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
import { CashOrderFormBaseComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-form-base.component';
import { CashOrderPurposesComponent } from 'src/app.mobile/custom.module/cash-order/cash-order-purposes.component';
import { CashPlaceComponent } from 'src/app.mobile/custom.module/cash-order/cash-place.component';
import { CashReceiverNoticeComponent } from 'src/app.mobile/custom.module/cash-order/cash-receiver-notice.component';
import { CashRecipientComponent } from 'src/app.mobile/custom.module/cash-order/cash-recipient.component';

/**
 * The notice under the place of issue is put together from three flags. While
 * `showTimeforClaimingAlert` is off, it warns about the higher fee above 500 000 ₽, and for an
 * order for today within the limit it first says that the cash isn't guaranteed. While the flag is
 * on, an order for another day says the cash will be ready, and one for today over the limit shows
 * `lateOrder`. Today within the limit then adds nothing of its own. The last sentence, about the
 * balance on the day of issue, stands outside the branches and appears in all these cases.
 */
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
    @let fields = Model.ControlsMap;
    @if (currentStep === 1) {
      <kw-form-group isFirst>
        <select-product-control useScrollToControl [model]="fields.AccId" [form]="Model.Form" />
        @if (Model.isElectronicCheckbookStopped) {
          <kw-notification-alert type="attention">
            {{ 'Услуга «Электронный чек» не подключена к этому счёту и Вы не можете отправить заявку.' | translate }}
            <a replaceUrl routerLink="/cabinet/cash-order/connect" [queryParams]="{ accountId: Model.account?.Id }">
              {{ 'Подключить услугу' | translate }}
            </a>
          </kw-notification-alert>
        }
        <amount-control useScrollToControl [model]="fields.Amount" [form]="Model.Form" />
      </kw-form-group>
      <cash-order-purposes [model]="Model.Purposes" [warningText]="amountNotMatch" />
      <kw-form-group><checkbox-control [model]="fields.OrderByNominal" [form]="Model.Form" /></kw-form-group>
      @if (Model.isByNominals) {
        <cash-nominals [model]="Model.Nominals" />
      }
      <kw-form-group>
        <checkbox-control [model]="fields.isCreditProgram" [form]="Model.Form" />
        @if (Model.isCreditProgram) {
          <app-required><text-control useScrollToControl [model]="fields.creditContractNumber" [form]="Model.Form" /></app-required>
          <app-required><date-picker-control useScrollToControl [model]="fields.creditContractDate" [form]="Model.Form" /></app-required>
        }
      </kw-form-group>
    } @else {
      <cash-recipient [form]="Model" />
      <cash-place [form]="Model">
        @let isToday = Model.IssueDay.isTodayIssueDate;
        <kw-notification-alert type="default">
          @if (!Model.showTimeforClaimingAlert) {
            @if (isToday && !Model.isOverLimit) {
              {{ 'Не гарантируем выдачу денежных средств по заявкам, оформленным на текущий день.' | translate }}
            }
            {{ 'Если сумма всех заявок с выдачей в один день превысит 500 000 ₽, может быть списана повышенная комиссия.' | translate }}
            <br />
          } @else if (!isToday) {
            {{ 'Банк подготовит наличные к выбранному дню.' | translate }}
            <br />
          } @else if (Model.isOverLimit) {
            {{ lateOrder | translate }}
            <br />
          }
          {{ 'Наличные выдаются, если в день выдачи на счете достаточно средств и нет неисполненных распоряжений' | translate }}
        </kw-notification-alert>
      </cash-place>
      @if (Model.Notify) {
        <cash-receiver-notice [notice]="Model.Notice" [form]="Model.Form" />
      }
    }
  `,
  styles: `
    a {
      color: var(--link);
    }
  `,
})
export class ElectronicCheckbookRequestComponent extends CashOrderFormBaseComponent<CashOrderElectronicCheckbookViewModel> {
  /**
   * A template reaches only members of its component, so the static text of the view model is
   * exposed here. It is handed to the purposes block as its warning.
   */
  protected readonly amountNotMatch = CashOrderElectronicCheckbookViewModel.AMOUNT_NOT_MATCH;
  /**
   * Shown only when three things hold together: `showTimeforClaimingAlert` is on, the day of issue
   * is today, and the order is over the limit. The whole sentence is the translation key, so
   * rewording it here also calls for a change in the translations.
   */
  protected readonly lateOrder =
    'Банк не гарантирует выдачу денежных средств текущим днем по Электронным чекам, отправленным в Банк за 1 час до окончания времени обслуживания клиентов.';
}
