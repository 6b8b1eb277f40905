import { Location } from '@angular/common';
import { Injectable } from '@angular/core';
import { catchError, debounceTime, filter, map, Observable, of, takeUntil } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { UserCredentialsService } from 'corvane/core/platform/user-credentials.service';
import { DataService } from 'corvane/core/storage/data.service';
import { FormLocalStoragePath } from 'corvane/core/storage/form-local-storage-path';
import { LocalStorageService } from 'corvane/core/storage/local-storage.service';
import { hashOfData } from 'corvane/core/storage/stored-record';
import { encrypt } from 'corvane/core/utils/encrypt';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { ContragentModel } from '../contragent.model';
import { PayeeField } from '../payee-form/contragent-requisites-form-base.view-model';
import { ContragentAccountFormViewModel } from './contragent-account-form.view-model';
import { ContragentCreateFormViewModel } from './contragent-create-form.view-model';

interface SavedAccount {
  /** Undefined for an account that hasn't been saved yet. */
  Id?: string | number;
  CorrAccNumber?: string;
  CorrBankBik?: string;
}

interface SavedForm {
  /** The user, the counterparty's page and the time of the record. */
  Login?: string;
  Page?: string;
  /** A hash of the bank's data when the form was opened. */
  Origin?: string;
  Time?: number;
  ContragentType?: string;
  CorrFullName?: Partial<SelectItemModel> | null;
  Accounts?: SavedAccount[];
  RemovedAccountIds?: string[];
  Email?: string;
  Phone?: string;
  Description?: string;
  CorrRequisites?: Partial<Record<PayeeField, string>>;
}

const quietTime = 500;
const day = 86_400_000;
const stamps = { hash: true, date: true, path: true, user: true };

/**
 * Keeps a half-filled form of a counterparty on the device, in case the page is closed before it is saved. The form is restored on the
 * same page within a day, for the same user and company. It is dropped when the bank's data has changed since: saving the old form
 * would undo that change.
 */
@Injectable({ providedIn: 'root' })
export class ContragentAutosave {
  /** A hash of the login, as the record stays in the browser. */
  private _login = '';

  constructor(
    private readonly _storage: LocalStorageService,
    private readonly _location: Location,
    private readonly _data: DataService,
    private readonly _credentials: UserCredentialsService,
    events: GlobalEventService,
  ) {
    events.onUnauthorize().subscribe(() => this.clear());
  }

  /** Reads who the user is. Has to complete before `restore` or `watch` is called. */
  identify(): Observable<void> {
    return this._credentials.get().pipe(
      catchError(() => of(undefined)),
      map((user) => void (this._login = user?.login ? encrypt(user.login, 'sha256') : '')),
    );
  }

  /** Fills in what the user had typed before, if it still fits. The page tells the user so. */
  restore(model: ContragentCreateFormViewModel, origin?: ContragentModel | null): void {
    const record = this.getSaved();
    const saved = record?.form;
    const isOwn = saved?.Page === this._location.path() && saved.Login === this._login && record?._user === this._data.getPersonalKey();
    const isFresh = !!saved?.Time && Date.now() - saved.Time < day;
    if (!saved?.ContragentType || !isOwn || !isFresh || saved.Origin !== describe(origin)) return;
    const { ContragentType, CorrFullName, Accounts, RemovedAccountIds, CorrRequisites, ...contacts } = saved;
    model.setFormValue('ContragentType', ContragentType);
    if (CorrFullName?.Name) model.setFormValue('CorrFullName', new SelectItemModel(CorrFullName.Value, CorrFullName.Name), true, false);
    for (const name of ['Email', 'Phone', 'Description'] as const) model.setFormValue(name, contacts[name] ?? '', true, false);
    for (const [name, value] of Object.entries(CorrRequisites ?? {}))
      model.CorrRequisitesForm.setFormValue(name as PayeeField, value, true, false);
    const isRemoved = (account: ContragentAccountFormViewModel) => RemovedAccountIds?.includes(String(account.toModel().Id));
    for (const account of model.ActiveAccountForms.filter(isRemoved)) model.removeAccountForm(account);
    this.restoreAccounts(model, Accounts ?? []);
    model.markAsFilled();
    model.isRestored = true;
  }

  /**
   * Remembers the page at the start, as the last change may be written after the user has left it. The record is deleted when the
   * form ends in any way; it only remains when the page is closed or reloaded.
   */
  watch(model: ContragentCreateFormViewModel, origin?: ContragentModel | null): void {
    const about = { Login: this._login, Page: this._location.path(), Origin: describe(origin) };
    model.Form.valueChanges
      .pipe(
        debounceTime(quietTime),
        filter(() => model.Form.dirty),
        takeUntil(model.takeUntil$),
      )
      .subscribe({
        next: () => this._storage.setItem(FormLocalStoragePath.Form, { ...this.read(model), ...about, Time: Date.now() }, stamps),
        complete: () => this.getSaved()?.form?.Page === about.Page && this.clear(),
      });
  }

  /** Deletes the records of other forms, too. */
  clear(): void {
    this._storage.removeItem(FormLocalStoragePath.Root);
  }

  private getSaved(): { form?: SavedForm; _user?: string } | null | undefined {
    return this._storage.getItem<{ form?: SavedForm; _user?: string }>(FormLocalStoragePath.Root);
  }

  private read(model: ContragentCreateFormViewModel): SavedForm {
    const { CorrRequisitesForm: requisites } = model;
    const name: SelectItemModel | null = model.getFormValue('CorrFullName');
    return {
      ContragentType: model.getFormValue('ContragentType'),
      CorrFullName: name && { Value: name.Value, Name: name.Name },
      Accounts: model.ActiveAccountForms.map((account) => ({
        Id: account.toModel().Id,
        CorrAccNumber: account.getFormValue('CorrAccNumber'),
        CorrBankBik: account.getFormValue('CorrBankBik'),
      })),
      RemovedAccountIds: model.RemovedAccountIds,
      Email: model.getFormValue('Email'),
      Phone: model.getFormValue('Phone'),
      Description: model.getFormValue('Description'),
      CorrRequisites: Object.fromEntries(requisites.Controls.map((control) => [control.Name, control.getValue()])),
    };
  }

  /** An account that the bank has already is changed, not added a second time. */
  private restoreAccounts(model: ContragentCreateFormViewModel, saved: SavedAccount[]): void {
    for (const { CorrAccNumber, CorrBankBik, Id } of saved) {
      if (!CorrAccNumber && !CorrBankBik) continue;
      let account = model.ActiveAccountForms.find((form) => (Id ? form.toModel().Id === Id : !form.toModel().Id && !form.isFormFilled()));
      if (!account && !Id) {
        model.addAccountForm();
        account = model.ActiveAccountForms.at(-1);
      }
      account?.setFormValue('CorrAccNumber', CorrAccNumber, true, false);
      account?.setFormValue('CorrBankBik', CorrBankBik, true, false);
    }
  }
}

function describe(contragent?: ContragentModel | null): string {
  return contragent ? hashOfData({ ...contragent.toDto() }) : '';
}
