import { Directive, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { FormControlComponent } from './form-control.component';

/** The base of the web-style controls: the hint shows while the field has the focus. */
@Directive({ host: { class: 'form-control-base' } })
export abstract class FormControlWebComponent<
  TModel extends FormControlViewModel = FormControlViewModel,
> extends FormControlComponent<TModel> {
  override readonly web = true;
  Focused = false;

  private readonly _translate = inject(TranslateService);

  override get isFocused(): boolean {
    return this.Focused;
  }

  override get placeholder(): string {
    return this.translate(super.placeholder);
  }

  override onfocus(event?: Event): void {
    this.ShowHint = true;
    this.Focused = true;
    super.onfocus(event);
  }

  override onblur(event?: Event): void {
    this.ShowHint = false;
    this.Focused = false;
    super.onblur(event);
  }

  protected translate(text: string): string {
    return text && this._translate.instant(text);
  }
}
