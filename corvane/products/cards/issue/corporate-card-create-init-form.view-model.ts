/*
 * Builds a form with a single question, the payment system, and holds the answer. The options come
 * from the list given to the constructor, and updateModel copies the choice into the small model
 * that the card form's setInitValue accepts.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { DictionaryPaymentSystemModel } from 'corvane/dictionary/dictionary-payment-system.model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { RadioButtonFormControlViewModel } from 'corvane/form-controls/view-models/radio-button-form-control.view-model';
import { RadioButtonItemViewModel } from 'corvane/form-controls/view-models/radio-button-item.view-model';

/** The user's choice before the form opens. */
export class DocumentCorporateCardInitModel {
  PaymentSystem = '';
}

/** The first step of a card order: the payment system. */
export class CorporateCardCreateInitFormViewModel extends FormBaseViewModel<DocumentCorporateCardInitModel, 'PaymentSystem'> {
  constructor(private readonly _systems: DictionaryPaymentSystemModel[]) {
    super(() => new DocumentCorporateCardInitModel());
    // getControls reads _systems, which is assigned once super() has returned, so the controls
    // can't be built any earlier than here.
    this.initialize();
  }

  get PaymentSystem(): string {
    // No choice reads as an empty string, which setInitValue in the card form skips.
    return this.getFormValue('PaymentSystem') ?? '';
  }

  override getControls(): FormControlViewModel[] {
    const items = this._systems.map(({ Caption, Code }) => new RadioButtonItemViewModel(Caption ?? '', Code));
    // The first system is preselected. An empty list gives undefined here instead of an error.
    return [new RadioButtonFormControlViewModel('PaymentSystem', items[0]?.Model, items, { required: true, label: 'Платежная система' })];
  }

  override updateModel(model: DocumentCorporateCardInitModel): void {
    model.PaymentSystem = this.PaymentSystem;
  }
}
