import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { ModalLayerForKeyboardMobileComponent } from 'corvane/shared/components/mobile/modal/modal-layer-for-keyboard-mobile.component';
import { TextAreaFormControlBaseComponent } from './text-area-form-control-base.component';

/** In milliseconds, until the layer has opened and the keyboard may appear. */
const openingTime = 600;
const closingTime = 300;

/** A long text, such as a letter. The user writes it in a layer above the keyboard. */
@Component({
  selector: 'textarea-long-form-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ControlFieldDirective, ControlLayoutComponent, ModalLayerForKeyboardMobileComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './text-area-long-form-control.component.html',
  styleUrl: './text-area.scss',
})
export class TextAreaLongFormControlComponent extends TextAreaFormControlBaseComponent {
  IsVisibleModal = false;
  private _snapshot: unknown;

  openModal(): void {
    if (!this.model || this.model.Readonly) return;
    this._snapshot = this.model.getValue();
    this.IsVisibleModal = true;
    this.setFocus();
  }

  /** Doesn't have to save the text: the form gets it while the user types. */
  close(): void {
    setTimeout(() => (this.IsVisibleModal = false), closingTime);
  }

  cancelChanges(): void {
    this.model?.setValue(this._snapshot);
    this.close();
  }

  setFocus(): void {
    setTimeout(() => this.IsVisibleModal && this.textArea?.nativeElement.focus(), openingTime);
  }
}
