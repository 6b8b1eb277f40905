/*
 * Asks for the town, the branch and the day of a cash claim and explains what limits the choice.
 * The fields are bound to the one Form of the claim, so the choices reach the page through it and
 * no event is emitted. The notes follow from the state of the form's Offices and IssueDay, and
 * what a page projects lands below them, in the group with the date.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CashOrderBaseViewModel } from 'corvane/claims/cash-order/form/cash-order-base.view-model';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { OfficeFormControlComponent } from 'corvane/form-controls/components/office/office-form-control.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { DatePickerFormControlComponent } from 'corvane/mobile/form-controls/date/date-picker-form-control.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';

/** Where and when the cash is handed over. Notes about the day are put inside. */
@Component({
  selector: 'cash-place',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomSelectFormControlComponent,
    DatePickerFormControlComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    OfficeFormControlComponent,
    TranslatePipe,
  ],
  template: `
    @let offices = form.Offices;
    <kw-form-group>
      <select-control useScrollToControl [model]="offices.City" [form]="form.Form" />
      <office-control useScrollToControl [model]="offices.AccBranchId" [form]="form.Form" />
      @if (offices.City.ListItems.length && !offices.City.CurrentValue) {
        <p class="note">{{ 'Выберите населённый пункт, чтобы увидеть его отделения' | translate }}</p>
      }
    </kw-form-group>
    <kw-form-group>
      @if (form.IssueDay.isHoliday) {
        <kw-notification-alert type="attention" role="alert">
          {{
            (form.IssueDay.isInTime
              ? 'Сегодня банк не работает, поэтому день изменить нельзя'
              : 'Сегодня банк не работает. Сохранить и отправить такую заявку можно в рабочий день'
            ) | translate
          }}
        </kw-notification-alert>
      }
      <date-picker-control useScrollToControl [model]="form.IssueDay.Control" [form]="form.Form" />
      @if (form.hasNoCalendar) {
        <kw-notification-alert type="attention">
          {{ 'Не удалось узнать, в какие дни работает отделение. Банк проверит дату, когда получит заявку' | translate }}
        </kw-notification-alert>
      }
      <ng-content />
    </kw-form-group>
  `,
  styles: `
    :host {
      display: contents;
    }

    .note {
      font: var(--font-small);
      color: var(--text-muted);
    }
  `,
})
export class CashPlaceComponent {
  /**
   * Pick narrows the claim to the four members used here, so another object that has them fits as
   * well. The hint about the town needs a loaded list and no choice: with three towns and none
   * chosen it shows, with an empty list it doesn't. On a holiday, isInTime picks the text: true
   * says that the day can't be changed, false that the claim has to wait for a working day.
   */
  @Input({ required: true }) form!: Pick<CashOrderBaseViewModel, 'Form' | 'IssueDay' | 'Offices' | 'hasNoCalendar'>;
}
