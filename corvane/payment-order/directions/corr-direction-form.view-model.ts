import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { CorrDirectionRequisitesModel } from 'corvane/document/models/corr-direction-requisites.model';

type DirectionField = 'CorrAccNumber' | 'CorrBankBik' | 'CorrCardNumber' | 'CorrPhone';

/** How a transfer reaches its payee: the form of that one number, and what its owner knows beside. Ready as soon as it is made. */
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
