/*
 * Defines the form for inviting a partner and the model it fills. `updateModel` copies the phone
 * and the name from the controls into an `InviteModel`, whose `toDto` renames them for the
 * request. The link is only shown and never enters the model.
 */
import { FormBaseViewModel } from 'corvane/core/forms/base/form-base.view-model';
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { Masks } from 'corvane/core/utils/masks';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { PartnerContactsDto } from './invite-partner.service';

export class InviteModel {
  phone = '';
  name = '';

  toDto(): PartnerContactsDto {
    return { partner_phone: this.phone, partner_name: this.name };
  }
}

export class InviteFormViewModel extends FormBaseViewModel<InviteModel, 'inviteLink' | 'phonePartner' | 'namePartner'> {
  constructor() {
    super(() => new InviteModel());
    this.initialize();
  }

  /**
   * The name's pattern lists ё apart because it lies outside the range а-я. Spaces match but
   * hyphens do not: "Анна Мария" fits, "Анна-Мария" does not.
   */
  override getControls(): FormControlViewModel[] {
    return [
      new TextFormControlViewModel('inviteLink', '', { readonly: true }),
      new TextFormControlViewModel('phonePartner', '', {
        label: 'Телефон партнёра',
        placeholder: '+7 (XXX) XXX-XX-XX',
        required: true,
        inputMode: 'tel',
        kwMask: { mask: Masks.phone, unMask: true },
        customValidators: ValidationService.validatePhone(true, '79'),
      }),
      new TextFormControlViewModel('namePartner', '', { label: 'Имя партнёра', regexp: /^[а-яё ]+$/i }),
    ];
  }

  override updateModel(model: InviteModel): void {
    // The fallback comes before the conversion, as `String(null)` would give the text "null".
    model.phone = String(this.getFormValue('phonePartner') ?? '');
    model.name = this.getFormValue('namePartner') ?? '';
  }
}
