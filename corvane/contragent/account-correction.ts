import type { DocumentId } from 'corvane/document/core/document-identity';
import type { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';

/**
 * Notices that the directory has corrected an account that a form had already taken from it, as the money would go to the former one. The
 * field is wrong until the user takes the new account or keeps the former. An account that they have typed is left alone.
 */
export class AccountCorrection<T extends { Id?: DocumentId }> {
  private _newest?: T;
  private _kept?: T;

  constructor(
    private readonly _field: FormControlViewModel,
    private readonly _getChosen: () => T | undefined,
    /** Whether the account in the form is one of this payee's. */
    private readonly _isOf: (payee: T) => boolean,
    private readonly _choose: (payee: T) => void,
    /** The corrected account. Undefined if it can't be told among several. */
    private readonly _getAccount: (payee: T) => string | undefined,
  ) {
    _field.addValidators(() => (this.isNeeded ? { correction: { message: 'В справочнике теперь другой счёт' } } : null));
  }

  get isNeeded(): boolean {
    const chosen = this._getChosen();
    if (!chosen || !this._newest || chosen === this._kept || chosen.Id !== this._newest.Id) return false;
    return this._isOf(chosen) && !this._isOf(this._newest);
  }

  /** What the user would take. */
  get newAccount(): string | undefined {
    return this._newest && this._getAccount(this._newest);
  }

  /** Takes the directory as it is now. */
  renew(payees: T[]): void {
    const id = this._getChosen()?.Id;
    this._newest = id === undefined ? undefined : payees.find(({ Id }) => Id === id);
    this._check();
    if (this.isNeeded) this._field.Control.markAsTouched();
  }

  take(): void {
    if (this._newest) this._choose(this._newest);
    this._check();
  }

  keep(): void {
    this._kept = this._getChosen();
    this._check();
  }

  private _check(): void {
    this._field.Control.updateValueAndValidity({ emitEvent: false });
  }
}
