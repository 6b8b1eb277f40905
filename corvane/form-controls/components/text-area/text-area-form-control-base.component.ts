/*
 * Keeps a character count in step with the model's value. `onSetModel` counts once and then
 * subscribes to `ValueChanges`, first dropping the subscription to the former model so that it
 * can't go on updating the count. `ngOnDestroy` drops the last one.
 */
import { Directive, ElementRef, Input, OnDestroy, ViewChild } from '@angular/core';
import { Subscription } from 'rxjs';

import { FormControlMobileComponent } from 'corvane/form-controls/components/base/form-control-mobile.component';
import { TextAreaFormControlViewModel } from 'corvane/form-controls/view-models/text-area-form-control.view-model';

/** A text area that counts its characters. */
@Directive()
export abstract class TextAreaFormControlBaseComponent
  extends FormControlMobileComponent<TextAreaFormControlViewModel>
  implements OnDestroy
{
  @Input() showSymbolsCount?: boolean = false;
  @ViewChild('textArea') textArea?: ElementRef<HTMLTextAreaElement>;

  symbolsCount = 0;
  private _changes?: Subscription;

  /** "12 /210" */
  get counter(): string {
    const maxLength = this.model?.ControlOptions.maxLength;
    return `${this.symbolsCount} ${maxLength ? `/${maxLength}` : ''}`.trim();
  }

  ngOnDestroy(): void {
    this._changes?.unsubscribe();
  }

  onchange(): void {
    // Without `showSymbolsCount` the count is 0, whatever the text.
    this.symbolsCount = this.showSymbolsCount === true ? String(this.model?.CurrentValue ?? '').length : 0;
  }

  protected override onSetModel(): void {
    this.onchange();
    // A model that comes with a value turns the scrolling off, and nothing in this class turns it
    // on again.
    if (this.model?.CurrentValue) this.useScrollToControl = false;
    this._changes?.unsubscribe();
    this._changes = this.model?.ValueChanges.subscribe(() => this.onchange());
  }
}
