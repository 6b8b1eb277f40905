/*
 * Asks for a card number and carries further requisites beside the form. `updateModel` joins the
 * two: first the control's value, then those requisites that are filled.
 */
import { Masks, Regexps } from 'corvane/core/utils/masks';
import { CorrDirectionRequisitesModel } from 'corvane/document/models/corr-direction-requisites.model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CorrDirectionFormViewModel } from './corr-direction-form.view-model';

/** The payee's card. The other data comes from the bank. */
export class CardCorrDirectionViewModel extends CorrDirectionFormViewModel<'CorrCardNumber'> {
  /**
   * Plain fields, not controls: the inherited `fromModel` does not fill them, so other code has to
   * set them before `updateModel` runs.
   */
  CorrBankBik?: string;
  CorrInn?: string;
  CorrAccNumber?: string;
  CorrKpp?: string;

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('CorrCardNumber', '', {
        required: true,
        label: 'Номер карты получателя',
        kwMask: { mask: Masks.corrCardNumber, unMask: true },
        regexp: Regexps.corrCardNumber,
        hint: 'Номер карты должен состоять из 16 или 18 цифр',
        inputMode: 'numeric',
      }),
    ];
  }

  override updateModel(model: CorrDirectionRequisitesModel): void {
    super.updateModel(model);
    // An empty value leaves the model as it is. With `CorrInn` undefined, for example, an INN
    // already in the model stays there.
    if (this.CorrBankBik) model.CorrBankBik = this.CorrBankBik;
    if (this.CorrInn) model.CorrInn = this.CorrInn;
    if (this.CorrAccNumber) model.CorrAccNumber = this.CorrAccNumber;
    if (this.CorrKpp) model.CorrKpp = this.CorrKpp;
  }
}
