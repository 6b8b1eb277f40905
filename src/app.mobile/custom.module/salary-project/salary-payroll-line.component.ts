/*
 * Draws one payroll line as a card with the name, account number, sum and, while the line's form
 * is invalid, a warning. The card changes nothing itself: its two buttons only emit, and the
 * parent that owns the line decides what follows. The warning text depends on the amount: a
 * missing or zero amount asks for a sum, while an amount that is filled in means that something
 * else in the line needs checking.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { SalaryProjectCreatePayrollLineFormViewModel } from 'corvane/salary-project/payrolls/salary-project-create-payroll-line-form.view-model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** An employee of a payroll that is being filled in. */
@Component({
  selector: 'salary-payroll-line',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    FormatAccountNumberPipe,
    IconButtonComponent,
    MoneyComponent,
    NotificationAlertComponent,
    TranslatePipe,
  ],
  template: `
    <app-container-with-shadow>
      <div class="heading">
        <b>{{ line.getFormValue('FullName') }}</b>
        <button
          type="button"
          class="icon"
          icon-button="bin"
          [size]="20"
          [attr.aria-label]="('Убрать из ведомости' | translate) + ' ' + line.getFormValue('FullName')"
          (click)="remove.emit()"
        ></button>
      </div>
      <small>{{ line.Number | formatAccountNumber }}</small>
      <kw-money currency="RUB" [amount]="line.getFormValue('Amount')" />
      @if (line.Form.invalid) {
        <kw-notification-alert type="attention">{{
          (line.getFormValue('Amount') ? 'Проверьте данные сотрудника' : 'Укажите сумму') | translate
        }}</kw-notification-alert>
      }
      <button type="button" class="link" (click)="edit.emit()">{{ 'Изменить' | translate }}</button>
    </app-container-with-shadow>
  `,
  styleUrl: './salary-form.scss',
})
export class SalaryPayrollLineComponent {
  /**
   * The template reads the name, amount and validity from this object at each check, so an edit
   * made elsewhere shows up without passing a new line in.
   */
  @Input({ required: true }) line!: SalaryProjectCreatePayrollLineFormViewModel;
  /**
   * Carries no payload, as does `remove`, so the parent has to know from its own binding which
   * line is meant.
   */
  @Output() readonly edit = new EventEmitter<void>();
  @Output() readonly remove = new EventEmitter<void>();
}
