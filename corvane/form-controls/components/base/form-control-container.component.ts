import { booleanAttribute, Directive, Input, OnDestroy, OnInit } from '@angular/core';
import { Subscription } from 'rxjs';

import { CheckboxFormControlViewModel } from 'corvane/form-controls/view-models/checkbox-form-control.view-model';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/** What all control containers need: the control, whether its field has the focus, and its name for messages. */
@Directive()
export abstract class FormControlContainerComponent implements OnInit, OnDestroy {
  @Input() model?: FormControlViewModel;
  @Input() size?: string;
  @Input({ transform: booleanAttribute }) autoWidth = false;
  @Input({ transform: booleanAttribute }) resetFormGroup = false;

  focused = false;
  private readonly _subscriptions = new Subscription();

  get isCheckbox(): boolean {
    return this.model?.Type === FormControlTypes.Checkbox;
  }

  /** A checkbox's label is often a whole sentence; messages then use its short title. */
  get labelName(): string {
    const title = this.isCheckbox && (this.model as CheckboxFormControlViewModel).ErrorTitle;
    return title || this.model?.Label || '';
  }

  ngOnInit(): void {
    this._subscriptions.add(this.model?.Focus.subscribe(() => (this.focused = true)));
    this._subscriptions.add(this.model?.OnBlur.subscribe(() => (this.focused = false)));
  }

  ngOnDestroy(): void {
    this._subscriptions.unsubscribe();
  }
}
