import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { CorrDirectionRequisitesModel } from 'corvane/document/models/corr-direction-requisites.model';

type DirectionField = 'CorrAccNumber' | 'CorrBankBik' | 'CorrCardNumber' | 'CorrPhone';

/** The form for one way to reach a payee, for example by account or card. The constructor also initializes it. */
export abstract class CorrDirectionFormViewModel<TName extends DirectionField> extends FormBaseViewModel<
  CorrDirectionRequisitesModel,
  TName
> {
  constructor() {
    super(() => new CorrDirectionRequisitesModel());
    this.initialize();
  }

  override fromModel(model: CorrDirectionRequisitesModel): void {
    for (const { Name } of this.Controls) this.setFormValue(Name as TName, model[Name as TName]);
  }

  override updateModel(model: CorrDirectionRequisitesModel): void {
    for (const { Name } of this.Controls) model[Name as TName] = this.getFormValue(Name as TName);
  }
}
