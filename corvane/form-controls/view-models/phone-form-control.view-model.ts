import { AppOptions } from 'corvane/app/app.options';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { Masks } from 'corvane/core/utils/masks';
import { toPlainPhone } from 'corvane/core/utils/written-phone';
import { ControlEventOptions, FormControlOptions } from './form-control.options';
import { FormValue } from './form-value';
import { TextFormControlViewModel } from './text-form-control.view-model';

/** A phone number. The field shows it in the phone mask, and the form gets 7 and ten digits. */
export class PhoneFormControlViewModel extends TextFormControlViewModel {
  override setOptions(options?: FormControlOptions | null, opts?: ControlEventOptions): void {
    const mask = AppOptions.Instance.PhoneMask;
    super.setOptions(
      {
        ...options,
        inputType: 'tel',
        kwMask: options?.kwMask ?? this.ControlOptions.kwMask ?? { mask: mask || Masks.phone, unMask: true },
        placeholder: options?.placeholder ?? this.ControlOptions.placeholder ?? (mask || Masks.phone).replace(/[79]/g, 'X'),
        customValidators: options?.customValidators ?? this.ControlOptions.customValidators ?? [ValidationService.validatePhone(true)],
      },
      opts,
    );
  }

  /** Stored phones are written in many ways. The form must take them also while the field isn't drawn. */
  override viewFormat(value: FormValue): FormValue {
    return typeof value === 'string' ? toPlainPhone(value) : value;
  }
}
