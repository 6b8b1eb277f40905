/*
 * Draws the register as a switch for a common card type followed by one card per employee. While
 * the switch is on, a single select sets the type for the whole register. An item's wish to be
 * deleted goes straight to the view model, whereas its wish to be edited is passed on to the
 * parent.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';

import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { CustomSelectFormControlComponent } from 'corvane/form-controls/components/select/custom-select-form-control.component';
import { SalaryProjectCreateEmployeesFormItemViewModel } from 'corvane/salary-project/card-register/salary-project-create-employees-form-item.view-model';
import { SalaryProjectCreateEmployeesFormViewModel } from 'corvane/salary-project/card-register/salary-project-create-employees-form.view-model';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { SalaryProjectCreateEmployeesFormItemMobileComponent } from './salary-project-create-employees-form-item-mobile.component';

/** The employees of a register for salary cards. */
@Component({
  selector: 'kw-salary-project-create-employees-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomSelectFormControlComponent, SalaryProjectCreateEmployeesFormItemMobileComponent, SwitchToggleFormControlMobileComponent],
  animations: [getSoftHeightAnimation()],
  template: `
    <switch-toggle-control [model]="model.ControlsMap.IsCommonCardType" [form]="model.Form" />
    @if (model.IsCommonCardType) {
      <div @SoftHeightAnimation>
        <select-control useScrollToControl [model]="model.ControlsMap.CardType" [form]="model.Form" />
      </div>
    }
    @for (item of model.Items; track item) {
      <kw-salary-project-create-employees-form-item
        [class.is-first]="$first"
        [model]="item"
        (onDelete)="model.deleteItem($index)"
        (edit)="edit.emit(item)"
      />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-4);
    }
  `,
})
export class SalaryProjectCreateEmployeesFormMobileComponent {
  /**
   * deleteItem() gets `$index`, the position in Items, so the template has to loop over Items
   * itself: with a filtered or sorted copy the index would point at another employee. Tracking by
   * item lets the remaining cards keep their components when one is removed.
   */
  @Input({ required: true }) model!: SalaryProjectCreateEmployeesFormViewModel;
  /**
   * Carries the employee whose personal data should be opened, since the item's own event doesn't
   * say which one it was.
   */
  @Output() readonly edit = new EventEmitter<SalaryProjectCreateEmployeesFormItemViewModel>();
}
