import { ChangeDetectionStrategy, Component, Directive, Input, OnDestroy, OnInit } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { Subscription } from 'rxjs';

import { SwitchToggleFormControlMobileComponent } from 'corvane/form-controls/components/choice/switch-toggle-form-control-mobile.component';
import { GenericControlComponent } from 'corvane/form-controls/generic-control.component';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';

/** A field that counts only while its switch is on. */
@Directive()
export class LimitControlComponent implements OnInit, OnDestroy {
  @Input() form?: FormGroup;

  Model?: FormControlViewModel;
  Toggle?: SwitchToggleFormControlViewModel;

  private _changes?: Subscription;

  @Input({ required: true }) set model(control: FormControlViewModel) {
    // The label has moved to the switch when the form was shown before.
    const label = control.Label || control.Caption;
    // A limit of 0 is a limit, too.
    const hasValue = String(control.CurrentValue ?? '') !== '';
    this.Toggle = new SwitchToggleFormControlViewModel(`${control.Name}Toggle`, hasValue, { label });
    control.Label = '';
    control.Caption = label;
    this.Model = control;
  }

  ngOnInit(): void {
    this._changes = this.Toggle?.ValueChanges.subscribe((isOn) => {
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
})
export class LimitControlMobileComponent extends LimitControlComponent {}
