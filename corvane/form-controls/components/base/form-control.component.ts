import { Directive, inject, Input, OnChanges, SimpleChanges } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';

import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';

let lastFieldId = 0;

/**
 * Draws one control view model. The value, its validity and every display setting live in the view model;
 * a component binds its field to `model.Control` and reads the rest at each render. Forms write labels, placeholders and
 * hints in Russian; the components translate them.
 */
@Directive({ host: { class: 'form__control' } })
export abstract class FormControlComponent<TModel extends FormControlViewModel = FormControlViewModel> implements OnChanges {
  @Input() form?: FormGroup;
  /** Options for this placement alone, with the same keys as the view model's own. */
  @Input() options?: FormControlOptions | null;

  /** The id of the field, for its label and its messages. */
  readonly fieldId = `control-${++lastFieldId}`;
  readonly web: boolean = false;
  /** For the kinds that show their hint as a text under the field. */
  ShowHint = false;
  protected readonly HintPosition = HintPosition;
  private readonly _translate = inject(TranslateService);
  private _model?: TModel;

  @Input()
  get model(): TModel | undefined {
    return this._model;
  }
  /** Forms hand out their controls by name, as the common view model; the page pairs it with the right component. */
  set model(model: FormControlViewModel | null | undefined) {
    this._model = (model ?? undefined) as TModel | undefined;
  }

  abstract get isFocused(): boolean;

  /** A floating label stands where the placeholder would, until someone types. */
  get placeholder(): string {
    return this.model && (!this.model.FloatLabelMode || this.isFocused) ? this.translate(this.model.Placeholder) : '';
  }

  ngOnChanges(changes: SimpleChanges): void {
    if (!this.model) return;
    // Without a change event, as the page that has set the options may listen to the control and set them again.
    if (this.options && (changes['model'] || changes['options'])) this.model.replaceOptions(this.options, { emitEvent: false });
    if (changes['model']) this.onSetModel();
  }

  onfocus(_event?: Event): void {
    this.model?.Focus.next();
  }

  onblur(_event?: Event): void {
    this.model?.Control.markAsTouched();
    this.model?.OnBlur.next();
  }

  toggleShowHint(): void {
    this.ShowHint = !this.ShowHint;
  }

  switchShowHint(value: boolean): void {
    this.ShowHint = value;
  }

  protected translate(text: string): string {
    return text && this._translate.instant(text);
  }

  /** Runs for each new view model: subclasses listen to the model's own streams here and drop the former ones. */
  protected onSetModel(): void {}
}
