import { AbstractControl, ValidatorFn } from '@angular/forms';

import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';

export interface SentRequisites {
  id: string;
  email?: string;
  phone?: string;
}

const linkedRequired = { linkedRequired: { message: 'Необходимо указать хотя бы одно из значений' } };

/** The e-mail address and, if allowed, the phone to which the requisites of a product are sent. */
export class ProductSendRequisitesViewModel extends FormBaseViewModel<SentRequisites | undefined> {
  constructor(
    private readonly _productId: string,
    readonly allowPhone = false,
  ) {
    super(() => undefined);
    this.initialize();
  }

  getControls(): FormControlViewModel[] {
    const email = new TextFormControlViewModel('Email', '', {
      label: 'Email',
      inputMode: 'email',
      required: !this.allowPhone,
      customValidators: ValidationService.emailValidator,
    });
    if (!this.allowPhone) return [email];

    const phone = new TextFormControlViewModel('Phone', '', { label: 'Номер телефона', inputMode: 'tel' });
    email.addValidators(atLeastOne(phone.Control));
    phone.addValidators(atLeastOne(email.Control));
    return [email, phone];
  }

  override toModel(): SentRequisites {
    return { id: this._productId, email: this.getFormValue('Email'), phone: this.getFormValue('Phone') };
  }
}

/** At least one of the two fields is required. A change of one field also validates the other. */
function atLeastOne(partner: AbstractControl): ValidatorFn {
  let isLinked = false;
  return (control) => {
    if (!isLinked) {
      isLinked = true;
      partner.valueChanges.subscribe(() => control.updateValueAndValidity({ emitEvent: false }));
    }
    return control.value || partner.value ? null : linkedRequired;
  };
}
