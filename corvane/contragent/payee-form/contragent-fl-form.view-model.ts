/*
 * Adapts the form of a payee's requisites to a private person. It adds an INN of its own and the
 * base form's KPP, which serves only to carry a value, and makes sure that a model filled from
 * this form has a KPP.
 */
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { getInnFLControlOptions } from 'corvane/form-controls/view-models/requisite-control.options';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { ContragentRequisitesModel } from '../contragent-requisites.model';
import { ContragentRequisitesFormBaseViewModel } from './contragent-requisites-form-base.view-model';

/** A private person: the INN is optional, and there is no KPP. */
export class ContragentFlFormViewModel extends ContragentRequisitesFormBaseViewModel {
  constructor() {
    super();
    // The field of the name comes from the base class, so its label can be changed only after
    // super().
    this._fullname.setOptions({ label: 'ФИО получателя' });
    this.initialize({ useControlCounter: true });
  }

  getControls(): FormControlViewModel[] {
    // Accepts "0" or exactly 12 digits; the ten digits of a company's INN don't match.
    const inn = getInnFLControlOptions({ inputMode: 'numeric', regexp: /^(0|\d{12})$/ });
    // The KPP has a control although the user doesn't see it, because fromModel checks its
    // validity through ControlsMap.
    return [new TextFormControlViewModel('Inn', '', inn), this.getKppControl()];
  }

  override fromModel(model?: ContragentRequisitesModel | null, noValidation = false, customAgent?: unknown, stayReq = false): void {
    super.fromModel(model, noValidation, customAgent, stayReq);
    // The field isn't shown, so the user couldn't correct it.
    if (this.ControlsMap.Kpp.Control.invalid) this.setFormValue('Kpp', '0', true, false);
  }

  override updateModel(model: ContragentRequisitesModel): void {
    super.updateModel(model);
    // An empty string is replaced as well as undefined, which `??=` would not do.
    model.Kpp ||= '0';
  }
}
