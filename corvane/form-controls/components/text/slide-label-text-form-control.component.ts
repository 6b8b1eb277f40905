import { ChangeDetectionStrategy, Component, EventEmitter, Output, ViewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { TextFormMobileControlComponent } from './text-form-mobile-control.component';

/** A text field whose label rises out of the way. A page that listens to `scanned` gets a button for its scanner. */
@Component({
  selector: 'slide-label-text-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [TextFormMobileControlComponent, TranslatePipe],
  template: `
    @if (model) {
      <text-control [model]="model" [form]="form" [options]="{ floatLabelMode: true }">
        @if (scanned.observed) {
          <button type="button" class="scan" [attr.aria-label]="'Сканировать' | translate" (click)="scan()">
            <svg viewBox="0 0 24 24" aria-hidden="true"><path d="M4 8V4h4M16 4h4v4M20 16v4h-4M8 20H4v-4M4 12h16" /></svg>
          </button>
        }
      </text-control>
    }
  `,
  styles: `
    @use '../base/field';

    .scan {
      @include field.icon-button;
    }
  `,
})
export class SlideLabelTextFormControlComponent extends FormControlMobileComponent<TextFormControlViewModel> {
  @Output() readonly scanned = new EventEmitter<void>();
  @ViewChild(TextFormMobileControlComponent) private readonly _field?: TextFormMobileControlComponent;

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
