/*
 * Wraps the ordinary text field with a floating label and can put a scan button inside it. Model
 * and form go down through the template, while a tap on the button comes back out through the
 * output. The focus state and the password switch are passed through from the inner field, which
 * holds them.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Output, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { TextFormMobileControlComponent } from './text-form-mobile-control.component';

/** A text field whose label moves up when the user types. When a page listens to `scanned`, there is a button for its scanner. */
@Component({
  selector: 'slide-label-text-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FieldButtonComponent, TextFormMobileControlComponent, TranslatePipe],
  template: `
    @if (model) {
      <text-control [model]="model" [form]="form" [options]="{ floatLabelMode: true }">
        @if (scanned.observed) {
          <button type="button" fieldButton="scan" [attr.aria-label]="'Сканировать' | translate" (click)="scan()"></button>
        }
      </text-control>
    }
  `,
})
export class SlideLabelTextFormControlComponent extends FormControlMobileComponent<TextFormControlViewModel> {
  /**
   * The template asks whether this has a subscriber, so a page that doesn't listen gets no button.
   */
  @Output() readonly scanned = new EventEmitter<void>();
  /**
   * Undefined until the view is drawn and while there is no model, hence the optional chaining
   * below.
   */
  @ViewChild(TextFormMobileControlComponent) private readonly _field?: TextFormMobileControlComponent;

  /**
   * False as well while the inner field isn't drawn.
   */
  get Focusing(): boolean {
    return !!this._field?.IsInputFocused;
  }

  toggleShowPass(): void {
    this._field?.toggleShowPass();
  }

  scan(): void {
    this.scanned.emit();
  }
}
