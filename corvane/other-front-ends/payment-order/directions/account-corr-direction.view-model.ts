/*
 * Builds the fields for paying to an account number, alone or together with the BIK of the payee's
 * bank. The inherited form code copies values between controls and requisites by control name, so
 * each name used here must also be a field of the requisites model.
 */
import { Masks, Regexps } from 'corvane/core/utils/masks';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { CorrDirectionFormViewModel } from './corr-direction-form.view-model';

/** The payee's account at this bank. */
export class AccountCorrDirectionViewModel extends CorrDirectionFormViewModel<'CorrAccNumber' | 'CorrBankBik'> {
  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('CorrAccNumber', '', {
        required: true,
        label: 'Счёт получателя',
        kwMask: { mask: Masks.parsedAccNumber, unMask: true },
        regexp: Regexps.parsedAccNumber,
        inputMode: 'numeric',
      }),
    ];
  }
}

/**
 * Adds the BIK after the inherited account field, so a change to that field reaches both forms.
 */
export class AnotherBankCorrDirectionViewModel extends AccountCorrDirectionViewModel {
  override getControls(): FormControlViewModel[] {
    return [
      ...super.getControls(),
      new TextFormControlViewModel('CorrBankBik', '', {
        required: true,
        label: 'БИК банка получателя',
        regexp: /^\d{9}$/,
        inputMode: 'numeric',
      }),
    ];
  }
}
