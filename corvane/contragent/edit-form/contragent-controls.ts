/*
 * Builds the controls for the general data of a counterparty and names them in a type, so that a
 * form can address them by name. A new array with new controls comes from each call, so two forms
 * don't share values.
 */
import { ValidationService } from 'corvane/core/forms/validation/validation.service';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { PhoneFormControlViewModel } from 'corvane/form-controls/view-models/phone-form-control.view-model';
import { SelectFormControlViewModel } from 'corvane/form-controls/view-models/select-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { SwitchToggleFormControlViewModel } from 'corvane/form-controls/view-models/switch-toggle-form-control.view-model';
import { TextFormControlViewModel } from 'corvane/form-controls/view-models/text-form-control.view-model';
import { corrFullNameMaxLength } from '../payee-form/contragent-requisites-form-base.view-model';

/**
 * These names repeat the first arguments of the controls below. The autosave also reads and writes
 * several of them by name, so a renamed field has to change in each place.
 */
export type ContragentField = 'ContragentType' | 'CorrFullName' | 'Email' | 'Phone' | 'Description' | 'PersonalAccount';

/** The fields of a counterparty besides its requisites and accounts. */
export function createContragentControls(kinds: SelectItemModel[]): FormControlViewModel[] {
  // The list of kinds must not be empty: the first one is the initial value, and reading it from
  // an empty list throws. The name's value is an object with Value and Name, or null at the start,
  // not a plain string.
  return [
    new SelectFormControlViewModel('ContragentType', kinds[0].Value, kinds, { required: true }),
    new AutocompleteInputFormControlViewModel('CorrFullName', null, [], {
      label: 'Наименование или ИНН',
      required: true,
      resultValue: 'object',
      showTextInsteadRawValue: true,
      allowInput: true,
      // The suggestions come from the register of companies.
      offDefaultSearch: true,
      setSelectedItemWhenUnfocused: false,
      textarea: true,
      showDescription: false,
      maxLength: corrFullNameMaxLength,
    }),
    new TextFormControlViewModel('Email', '', {
      label: 'E-mail',
      inputMode: 'email',
      maxLength: 255,
      customValidators: ValidationService.getEmailValidatorForChangeEmail(),
    }),
    new PhoneFormControlViewModel('Phone', '', { label: 'Телефон' }),
    new TextFormControlViewModel('Description', '', { label: 'Контактное лицо', maxLength: 160 }),
    new SwitchToggleFormControlViewModel('PersonalAccount', false, { label: 'Это моя компания' }),
  ];
}
