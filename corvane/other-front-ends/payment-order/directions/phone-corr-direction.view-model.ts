/*
 * Asks for the payee's phone and writes it to the requisites together with the account and BIK
 * that belong to it. Those two are not controls, so they must be set from outside before
 * `updateModel` is called.
 */
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { Masks, Placeholders } from 'corvane/core/utils/masks';
import { CorrDirectionRequisitesModel } from 'corvane/document/models/corr-direction-requisites.model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CorrDirectionFormViewModel } from './corr-direction-form.view-model';

/**
 * Shared by the mask and the validator, which must agree on the prefix.
 */
const phonePrefix = '+7 (';

export class PhoneCorrDirectionViewModel extends CorrDirectionFormViewModel<'CorrPhone'> {
  CorrAccNumber?: string;
  CorrBankBik?: string;

  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('CorrPhone', '', {
        required: true,
        label: 'Номер телефона получателя:',
        inputType: 'tel',
        placeholder: Placeholders.phone,
        kwMask: { mask: Masks.phone, unMask: true, printMask: phonePrefix },
        inputMode: 'numeric',
        customValidators: ValidationService.validatePhone(true, 79, phonePrefix),
      }),
    ];
  }

  /** The account belongs to the phone's owner. An unknown phone clears it. */
  override updateModel(model: CorrDirectionRequisitesModel): void {
    super.updateModel(model);
    // Assigned without a check, unlike in the card form: skipping undefined here would leave the
    // account of a previously entered phone in the model.
    model.CorrAccNumber = this.CorrAccNumber;
    model.CorrBankBik = this.CorrBankBik;
  }
}
