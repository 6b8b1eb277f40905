/*
 * Edits the list of parts into which the cash of a claim is divided, each with a purpose, an
 * amount and a clarification. The outer component draws a block per line of the CashPurposes model
 * and hands that line to the inner one, which binds the three fields. Adding, removing and
 * comparing the sums are left to the model, whose flags disable the add button and bring up the
 * warning.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CashOrderPurposeFormViewModel } from 'corvane/claims/cash-order/form/cash-order-purpose-form.view-model';
import { CashPurposes } from 'corvane/claims/cash-order/form/cash-purposes';
import { AmountFormControlComponent } from 'corvane/form-controls/components/amount/amount-form-control.component';
import { KwFormGroupMobileComponent } from 'corvane/form-controls/components/base/kw-form-group-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** One part of the cash with its purpose. */
@Component({
  selector: 'cash-order-purpose-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AmountFormControlComponent, CustomSelectFormControlComponent, TextAreaFormControlComponent],
  template: `
    <select-control useScrollToControl [model]="model.purposeFormControl" [form]="model.Form" />
    <amount-control useScrollToControl [model]="model.amountFormControl" [form]="model.Form" />
    <textarea-control useScrollToControl [showSymbolsCount]="true" [model]="model.clarificationFormControl" [form]="model.Form" />
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class CashOrderPurposeFormComponent {
  /**
   * The three controls share this line's Form, so one line can be invalid without touching the
   * others. The host has `display: contents`, which lets the fields lie in the surrounding group
   * as if they were its direct children.
   */
  @Input({ required: true }) model!: CashOrderPurposeFormViewModel;
}

/** The purposes of the cash, or its sources. */
@Component({
  selector: 'cash-order-purposes',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CashOrderPurposeFormComponent, IconButtonComponent, KwFormGroupMobileComponent, NotificationAlertComponent, TranslatePipe],
  template: `
    @for (line of model.lines; track $index) {
      <kw-form-group>
        <header>
          <h3>{{ title | translate }}</h3>
          @if (model.lines.length > 1) {
            <button
              type="button"
              icon-button="bin"
              [attr.aria-label]="'Удалить' | translate"
              (click)="model.removePurposeForm($index)"
            ></button>
          }
        </header>
        <cash-order-purpose-form [model]="line" />
      </kw-form-group>
    }
    <kw-form-group>
      <button type="button" class="add" [disabled]="model.disableAddPurposeButton" (click)="model.addPurposeForm()">
        {{ addText | translate }}
      </button>
      @if (model.isIncorrectAmounts) {
        <kw-notification-alert type="error">{{ warningText | translate }}</kw-notification-alert>
      }
    </kw-form-group>
  `,
  styleUrl: '../../shared/form-lines.scss',
})
export class CashOrderPurposesComponent {
  /**
   * Lines go by their position, both in tracking and in removePurposeForm(): with two lines, the
   * bin of the second passes 1. With a single line there is no bin, so the user can't empty the
   * list.
   */
  @Input({ required: true }) model!: CashPurposes;
  /**
   * Stands above each line. The default suits cash being paid out, so a page that asks for sources
   * has to pass its own title and addText. The texts go through the translate pipe and so serve as
   * translation keys.
   */
  @Input() title = 'Цели выдачи наличных';
  @Input() addText = 'Добавить цель';
  /** Shown when the sums of the lines don't add up to the sum of the claim. */
  @Input() warningText = '';
}
