/*
 * Holds a form with a single INN field and the list of ratings obtained with it. The owner calls
 * `initialize` with the mode before using the form, and hands over each result through `addItem`.
 * The request for a rating is not made here.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ConturFocusModes } from '../contur-focus-modes.enum';
import { ContragentRequisitesFormBaseViewModel } from '../payee-form/contragent-requisites-form-base.view-model';
import { ContragentRatingModel } from './contragent-rating.model';

export class ContragentCheckRatingModel {
  Inn = '';
}

/** Checks any company by its INN, and keeps the results so far. */
export class ContragentCheckRatingViewModel extends FormBaseViewModel<ContragentCheckRatingModel, 'Inn'> {
  IsNotFree = false;
  /** The newest first. */
  Items?: ContragentRatingModel[];

  constructor(private readonly _innPattern: RegExp) {
    super(() => new ContragentCheckRatingModel());
  }

  /** May be called again, for another company. */
  override initialize(mode: ConturFocusModes): void {
    // The mode is taken over on every call, but the base set-up runs only once, so a repeated call
    // doesn't build the form again.
    this.IsNotFree = mode === ConturFocusModes.demo || mode === ConturFocusModes.paid;
    if (!this.Initialized) super.initialize();
  }

  getControls(): FormControlViewModel[] {
    const options = ContragentRequisitesFormBaseViewModel.getInnControlOptions({
      regexp: this._innPattern,
      hint: 'ИНН должен состоять из 10 или 12 цифр',
      placeholder: 'Введите ИНН контрагента',
      showLabel: false,
      hintPosition: 'within',
      inputMode: 'numeric',
      required: true,
    });
    return [new TextFormControlViewModel('Inn', '', options)];
  }

  override updateModel(model: ContragentCheckRatingModel): void {
    model.Inn = this.getFormValue('Inn') ?? '';
  }

  addItem(item?: ContragentRatingModel | null): void {
    // An empty result changes nothing. Otherwise a new array replaces the old one, and a company
    // checked twice is listed twice.
    if (item) this.Items = [item, ...(this.Items ?? [])];
  }
}
