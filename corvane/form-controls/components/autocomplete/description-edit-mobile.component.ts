/*
 * Edits one payment purpose in a modal and hands the result to whoever opened it, without saving
 * anything itself. `initialize` has to run first, as it builds the view model that the template
 * and `save` depend on. Without an `Id` the heading is that of a new purpose.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DescriptionCreateFormViewModel } from 'corvane/dictionary/payment-purpose/description-create-form.view-model';
import { PaymentPurposeModel } from 'corvane/dictionary/payment-purpose/payment-purpose.model';
import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { TextAreaFormControlComponent } from 'corvane/form-controls/components/text-area/text-area-form-control.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** The form of a saved payment purpose. `submit` emits the new text; the modal stays open until it is saved. */
@Component({
  selector: 'description-edit',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, TextAreaFormControlComponent, TranslatePipe],
  template: `
    @if (model) {
      <h2>{{ (model.Id ? 'Изменить назначение платежа' : 'Новое назначение платежа') | translate }}</h2>
      <textarea-control [showSymbolsCount]="true" [model]="model.ControlsMap['Purpose']" [form]="model.Form" />
      <kw-ui-button fullSize [loading]="isSaving" (onClick)="save()">{{ 'Сохранить' | translate }}</kw-ui-button>
      <kw-ui-button fullSize type="link" (onClick)="cancel.next(undefined)">{{ 'Отмена' | translate }}</kw-ui-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }

    h2 {
      margin-right: var(--touch-target);
      font: var(--font-title);
    }
  `,
})
export class DescriptionEditMobileComponent extends ModalBaseComponent {
  /**
   * Undefined until `initialize` has run; until then the template draws nothing and `save` returns
   * at once.
   */
  model?: DescriptionCreateFormViewModel;
  /**
   * This class only reads it. While it is true the button shows as loading and a second tap emits
   * nothing.
   */
  isSaving = false;

  /**
   * A purpose without a kind is edited as `'purpose'`. The kind goes into the constructor, before
   * `fromModel` fills the form.
   */
  override initialize(description: PaymentPurposeModel): void {
    this.model = new DescriptionCreateFormViewModel(description.Kind ?? 'purpose');
    this.model.fromModel(description, true);
  }

  save(): void {
    if (!this.model || this.isSaving) return;
    // Comes before the validity check, so the control counts as touched even when an invalid text
    // keeps `submit` from emitting.
    this.model.markAsTouched();
    if (this.model.Form.valid) this.submit.next(this.model.toModel());
  }
}
