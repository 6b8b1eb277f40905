import { booleanAttribute, ChangeDetectionStrategy, Component, ElementRef, Input, ViewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { ControlFieldDirective } from 'corvane/form-controls/components/base/control-field.directive';
import { ControlLayoutComponent } from 'corvane/form-controls/components/base/control-layout.component';
import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { MaskDirective } from 'corvane/form-controls/components/mask/mask.directive';
import { AutoHeightDirective } from 'corvane/form-controls/components/text-area/auto-height.directive';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { getKeyboardKind } from './keyboard-kind';
import { TextAutoSizeDirectiveDynamic } from './text-auto-size-dynamic.directive';

/** The field for a text of one line. */
@Component({
  selector: 'text-control',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AutoHeightDirective,
    ControlFieldDirective,
    ControlLayoutComponent,
    EnterLeavesDirective,
    FieldButtonComponent,
    MaskDirective,
    ReactiveFormsModule,
    TextAutoSizeDirectiveDynamic,
    TranslatePipe,
  ],
  templateUrl: './text-form-mobile-control.component.html',
  styleUrl: './text-form-mobile-control.component.scss',
})
export class TextFormMobileControlComponent extends FormControlMobileComponent<TextFormControlViewModel> {
  @Input({ transform: booleanAttribute }) showIcon = true;
  /** The text shrinks until it fits. */
  @Input({ transform: booleanAttribute }) textFit = false;
  /** A long text takes several lines instead of being cut at the field's end. */
  @Input({ transform: booleanAttribute }) grows = false;
  @ViewChild('input') input?: ElementRef<HTMLInputElement>;

  protected _showAsPass = true;
  protected readonly getKeyboardKind = getKeyboardKind;

  get inputType(): string {
    const type = this.model?.InputType ?? 'text';
    if (type === 'password') return this._showAsPass ? 'password' : 'text';
    // A native number field would lose leading zeros and doesn't tell the position of its caret.
    return type === 'number' ? 'text' : type;
  }

  get autocomplete(): string {
    return this.model?.Autocomplete ?? (this.model?.InputType === 'tel' ? 'tel' : 'off');
  }

  /** For logins, passwords, codes and addresses: the phone doesn't begin them with a capital letter. */
  protected get isLiteral(): boolean {
    const { InputType, InputMode = '', Autocomplete = '' } = this.model!;
    return InputType === 'password' || ['email', 'numeric'].includes(InputMode) || ['username', 'one-time-code'].includes(Autocomplete);
  }

  /** The mark for a valid or an invalid value. None when the field shows no marks or the user hasn't been there. */
  get icon(): 'valid' | 'invalid' | undefined {
    const { model } = this;
    if (!this.showIcon || !model?.ShowValidationIcon || model.Readonly || !model.Control.touched || !model.Control.value) return undefined;
    // A narrow field has no room for both a mark and a hint, and the hint tells more. A valid value needs no hint.
    if (model.Control.invalid) return model.Hint ? undefined : 'invalid';
    return model.IsChecked ? 'valid' : undefined;
  }

  get hasClear(): boolean {
    return !!this.model?.withClear && !this.model.Readonly && !!this.model.Control.value;
  }

  /** A phone's keyboard leaves a space behind a suggested word, and copied texts have some around them. */
  override onblur(event?: Event): void {
    const { Control, InputType, Readonly } = this.model!;
    const text: unknown = Control.value;
    if (typeof text === 'string' && text !== text.trim() && InputType !== 'password' && !Readonly) Control.setValue(text.trim());
    super.onblur(event);
  }

  toggleShowPass(event?: Event): void {
    event?.preventDefault();
    this._showAsPass = !this._showAsPass;
  }

  protected clear(): void {
    this.model?.setValue(null);
    this.input?.nativeElement.focus();
  }

  protected override onSetModel(): void {
    if (this.model?.Autofocus) setTimeout(() => this.input?.nativeElement.focus());
  }
}
