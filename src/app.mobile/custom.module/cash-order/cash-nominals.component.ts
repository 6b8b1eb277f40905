/*
 * Lists the denominations of an order as blocks of nominal, count and amount, and closes with a
 * block for adding a line, the total and the warnings. The lines, the sums and the checks belong
 * to the CashNominals model; the component draws them and passes on the taps for adding and
 * removing. Each line has a Form of its own, so its three fields are bound to that and not to a
 * common one.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CashNominals } from 'corvane/claims/cash-order/form/cash-nominals';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** The banknotes and coins of an order, one kind below the other, with their total. */
@Component({
  selector: 'cash-nominals',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AmountFormControlComponent,
    CustomSelectFormControlComponent,
    IconButtonComponent,
    KeyValueComponent,
    KwFormGroupMobileComponent,
    NotificationAlertComponent,
    TranslatePipe,
  ],
  template: `
    @for (line of model.nominalFroms.Lines; track $index) {
      <kw-form-group>
        <header>
          <h3>{{ 'Номинал купюр или монет' | translate }}</h3>
          @if (model.nominalFroms.Lines.length > 1) {
            <button
              type="button"
              icon-button="bin"
              [attr.aria-label]="'Удалить' | translate"
              (click)="model.removeNominalForm($index)"
            ></button>
          }
        </header>
        <select-control useScrollToControl [model]="line.ControlsMap.Nominal" [form]="line.Form" />
        <amount-control useScrollToControl [model]="line.ControlsMap.Count" [form]="line.Form" />
        <amount-control useScrollToControl [model]="line.ControlsMap.Amount" [form]="line.Form" />
      </kw-form-group>
    }
    <kw-form-group>
      <button type="button" class="add" [disabled]="model.disableAddNominalButton" (click)="model.addNominalForm()">
        {{ 'Добавить' | translate }}
      </button>
      <app-key-value key="Выбранным номиналом" currency="RUB" [value]="model.denominationAmount" />
      @if (model.hasDuplicates) {
        <kw-notification-alert type="error">{{
          'Один номинал не может использоваться более одного раза' | translate
        }}</kw-notification-alert>
      }
      @if (model.isDenominationInCorrectAmmounts) {
        <kw-notification-alert type="attention">
          {{ 'Не совпадают суммы номинала и выдачи. Выберите номинал для всей суммы выдачи' | translate }}
        </kw-notification-alert>
      }
    </kw-form-group>
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class CashNominalsComponent {
  /**
   * Lines are removed by position, and the view tracks them by position too: with three lines,
   * removing index 1 binds the second block to the former third line and drops the last block. The
   * bin appears from two lines on, so the user can't remove the last one. Despite its name,
   * isDenominationInCorrectAmmounts must be true when the sums differ, as it brings up the warning
   * about that.
   */
  @Input({ required: true }) model!: CashNominals;
}
