import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { ModalLayerForKeyboardMobileComponent } from 'corvane/shared/components/mobile/modal/modal-layer-for-keyboard-mobile.component';
import { TextAreaFormControlBaseComponent } from './text-area-form-control-base.component';

/** The layer has risen and the keyboard may come. */
const openingTime = 600;
const closingTime = 300;

/** A long text, such as a letter, that is written in a layer of its own above the keyboard. */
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

  /** Keeps the text: it has been in the form since it was typed. */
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
