/*
 * Puts a switch in front of a form field, so that an unused limit is an empty, locked field. The
 * `model` setter builds the switch from the field's present value and moves the label to it;
 * `ngOnInit` then links the two, which works because Angular sets inputs before that hook. The
 * directive holds this logic, and the component below adds the template.
 */
import { ChangeDetectionStrategy, Component, Directive, Input, OnDestroy, OnInit } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Subscription } from 'rxjs';

import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { GenericControlComponent } from 'corvane/form-controls/generic-control.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';

/** A field with a switch: its value only counts while the switch is on. */
@Directive()
export class LimitControlComponent implements OnInit, OnDestroy {
  @Input() form?: FormGroup;

  Model?: FormControlViewModel;
  Toggle?: SwitchToggleFormControlViewModel;

  private _changes?: Subscription;

  @Input({ required: true }) set model(control: FormControlViewModel) {
    // When the form is shown again, the switch already has the label.
    const label = control.Label || control.Caption;
    // 0 is also a limit, so only an empty value means none.
    const hasValue = String(control.CurrentValue ?? '') !== '';
    // The first state comes from the value: null gives '' and an off switch, while 0 gives '0' and
    // an on switch.
    this.Toggle = new SwitchToggleFormControlViewModel(`${control.Name}Toggle`, hasValue, { label });
    // The label now stands on the switch, so the field drops it to avoid showing it twice.
    // `Caption` keeps the text, which is where the setter finds it next time.
    control.Label = '';
    control.Caption = label;
    this.Model = control;
  }

  ngOnInit(): void {
    this._changes = this.Toggle?.ValueChanges.subscribe((isOn) => {
      // Switching off erases the value before locking the field, so switching on again starts from
      // an empty field.
      if (!isOn) this.Model?.setValue('');
      this.Model?.setReadonly(!isOn);
    });
  }

  ngOnDestroy(): void {
    this._changes?.unsubscribe();
  }
}

@Component({
  selector: 'limit-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [GenericControlComponent, SwitchToggleFormControlMobileComponent],
  template: `
    @if (Model) {
      <switch-toggle-control [model]="Toggle!" />
      @if (Toggle!.CurrentValue) {
        <generic-control [model]="Model" [form]="form" />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class LimitControlMobileComponent extends LimitControlComponent {}
