import { Directive, inject, Input, OnChanges, SimpleChanges } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';

import { FormControlOptions } from 'corvane/form-controls/view-models/form-control.options';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { HintPosition } from 'corvane/form-controls/view-models/hint-position';

let lastFieldId = 0;

/**
 * Draws one control view model, which holds the value, its validity and all display settings. A component binds its field to
 * `model.Control` and reads the rest at each render. Forms write labels, placeholders and hints in Russian; the components translate them.
 */
@Directive({ host: { class: 'form__control' } })
export abstract class FormControlComponent<TModel extends FormControlViewModel = FormControlViewModel> implements OnChanges {
  @Input() form?: FormGroup;
  /** Options for this place only; they have the same keys as the view model's options. */
  @Input() options?: FormControlOptions | null;

  /** The id of the field, for its label and its messages. */
  readonly fieldId = `control-${++lastFieldId}`;
  readonly web: boolean = false;
  /** For kinds of controls that show their hint as a text under the field. */
  ShowHint = false;
  protected readonly HintPosition = HintPosition;
  private readonly _translate = inject(TranslateService);
  private _model?: TModel;

  @Input()
  get model(): TModel | undefined {
    return this._model;
  }
  /** A form returns its controls by name as the common type; the page has to choose the component that fits. */
  set model(model: FormControlViewModel | null | undefined) {
    this._model = (model ?? undefined) as TModel | undefined;
  }

  abstract get isFocused(): boolean;

  /** A floating label stands in the place of the placeholder until the user types. */
  get placeholder(): string {
    return this.model && (!this.model.FloatLabelMode || this.isFocused) ? this.translate(this.model.Placeholder) : '';
  }

  ngOnChanges(changes: SimpleChanges): void {
    if (!this.model) return;
    // Emits no change event: the page that sets the options may listen to the control and would set them again.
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

  /** Called with each new view model. Subclasses subscribe to its streams here and end the former subscriptions. */
  protected onSetModel(): void {}
}
