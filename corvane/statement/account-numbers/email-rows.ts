/*
 * Builds email fields that suggest known addresses, and keeps the additional ones beside a main
 * field that belongs to the caller. The main field is asked for at each use, as it may not exist
 * yet. Adding, removing and editing a row all end in the same callback, so the caller can update
 * whatever depends on the addresses.
 */
import { Subject, takeUntil } from 'rxjs';

import { getEmailValidatorForChangeEmail } from 'corvane/core/forms/validation/contact.validators';
import { readKnownEmails } from 'corvane/core/storage/email-store';
import { AutocompleteInputFormControlViewModel } from 'corvane/form-controls/view-models/autocomplete-input-form-control.view-model';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';

type EmailControl = AutocompleteInputFormControlViewModel;

/**
 * The suggestions are read once, when the field is made.
 */
export function createEmailControl(email = ''): EmailControl {
  const known = readKnownEmails().map((address) => new SelectItemModel(address, address));
  return new AutocompleteInputFormControlViewModel('Email', email, known, {
    required: false,
    allowInput: true,
    placeholder: 'Введите Email',
    inputMode: 'email',
    customValidators: [getEmailValidatorForChangeEmail()],
  });
}

/** The fields for further addresses, in addition to the main one. */
export class EmailRows {
  readonly Rows: EmailControl[] = [];

  constructor(
    private readonly _main: () => EmailControl | undefined,
    private readonly _end: Subject<void>,
    private readonly _onChange: () => void,
  ) {}

  /** Every row holds a valid address. */
  get AreValid(): boolean {
    // Stricter than the fields themselves: an empty one, though not required, or a missing main
    // field gives false.
    return [this._main(), ...this.Rows].every((row) => Boolean(row?.getValue()) && Boolean(row?.Control.valid));
  }

  add(email?: string): void {
    const row = createEmailControl(email);
    row.ValueChanges.pipe(takeUntil(this._end)).subscribe(() => this._onChange());
    this.Rows.push(row);
    this._onChange();
  }

  remove(index: number): void {
    this.Rows.splice(index, 1);
    this._onChange();
  }

  /** All addresses joined by commas, the main one first. */
  combine(): string {
    return [this._main(), ...this.Rows].flatMap((row) => row?.getValue() || []).join(',');
  }
}
