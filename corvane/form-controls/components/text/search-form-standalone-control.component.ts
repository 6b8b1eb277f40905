import { ChangeDetectionStrategy, Component, ElementRef, ViewChild } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

import { EnterLeavesDirective } from 'corvane/form-controls/components/base/enter-leaves.directive';
import { FieldButtonComponent } from 'corvane/form-controls/components/base/field-button.component';
import { FormControlWebComponent } from 'corvane/form-controls/components/base/form-control-web.component';
import { MaskDirective } from 'corvane/form-controls/components/mask/mask.directive';
import { cleanEdit } from 'corvane/form-controls/components/mask/text-edit';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';

/** The components that the shared template of both search fields uses. */
export const searchPieces = [
  CustomIconComponent,
  EnterLeavesDirective,
  FieldButtonComponent,
  MaskDirective,
  ReactiveFormsModule,
  TranslatePipe,
];

/** The search field above a list. It only changes the text; the page filters the list. */
@Component({
  selector: 'search-control-st',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: searchPieces,
  templateUrl: './search-form-control.component.html',
  styleUrl: './search-form-control.component.scss',
})
export class SearchFormStandaloneControlComponent extends FormControlWebComponent<TextFormControlViewModel> {
  @ViewChild('input') input?: ElementRef<HTMLInputElement>;

  /** The placeholder isn't translated here. */
  override get placeholder(): string {
    return this.model?.Placeholder ?? '';
  }

  clear(): void {
    this.model?.setValue(null);
    this.setFocus(true);
  }

  setFocus(value: boolean): void {
    const field = this.input?.nativeElement;
    if (value) field?.focus();
    else field?.blur();
  }

  /** A pasted text replaces the whole query and loses the spaces around it. */
  onPaste(event: ClipboardEvent): void {
    const text = event.clipboardData?.getData('text/plain')?.trim();
    if (!text || !this.model || this.model.Readonly) return;
    event.preventDefault();
    const { RegexpReplaceMask, MaxLength } = this.model;
    this.model.setValue(cleanEdit({ text, caret: text.length }, RegexpReplaceMask, MaxLength).text);
  }
}
