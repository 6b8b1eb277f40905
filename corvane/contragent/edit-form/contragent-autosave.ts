import { Location } from '@angular/common';
import { Injectable } from '@angular/core';
import { debounceTime, filter, takeUntil } from 'rxjs';

import { DataService } from 'corvane/core/storage/data.service';
import { FormLocalStoragePath } from 'corvane/core/storage/form-local-storage-path';
import { LocalStorageService } from 'corvane/core/storage/local-storage.service';
import { SelectItemModel } from 'corvane/form-controls/view-models/select-item.model';
import { PayeeField } from '../payee-form/contragent-requisites-form-base.view-model';
import { ContragentAccountFormViewModel } from './contragent-account-form.view-model';
import { ContragentCreateFormViewModel } from './contragent-create-form.view-model';

interface SavedAccount {
  CorrAccNumber?: string;
  CorrBankBik?: string;
}

interface SavedForm {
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
const stamps = { hash: true, date: true, path: true, user: true };

/** Keeps what has been typed of a counterparty on the device, for a page that is closed before it could be saved. */
@Injectable({ providedIn: 'root' })
export class ContragentAutosave {
  constructor(
    private readonly _storage: LocalStorageService,
    private readonly _location: Location,
    private readonly _data: DataService,
  ) {}

  /** Every form writes to the same place: only what this page has written for this company comes back. */
  restore(model: ContragentCreateFormViewModel): void {
    const record = this._storage.getItem<{ form?: SavedForm; _path?: string; _user?: string }>(FormLocalStoragePath.Root);
    const isOwn = record?._path === this._location.path() && record._user === this._data.getPersonalKey();
    if (!isOwn || !record.form?.ContragentType) return;
    const { ContragentType, CorrFullName, Accounts, RemovedAccountIds, CorrRequisites, ...contacts } = record.form;
    model.setFormValue('ContragentType', ContragentType);
    if (CorrFullName?.Name) model.setFormValue('CorrFullName', new SelectItemModel(CorrFullName.Value, CorrFullName.Name), true, false);
    for (const name of ['Email', 'Phone', 'Description'] as const) model.setFormValue(name, contacts[name] ?? '', true, false);
    for (const [name, value] of Object.entries(CorrRequisites ?? {}))
      model.CorrRequisitesForm.setFormValue(name as PayeeField, value, true, false);
    const isRemoved = (account: ContragentAccountFormViewModel) => RemovedAccountIds?.includes(String(account.toModel().Id));
    for (const account of model.ActiveAccountForms.filter(isRemoved)) model.removeAccountForm(account);
    this.restoreAccounts(model, Accounts ?? []);
    model.Form.markAsDirty();
  }

  watch(model: ContragentCreateFormViewModel): void {
    model.Form.valueChanges
      .pipe(
        debounceTime(quietTime),
        filter(() => model.Form.dirty),
        takeUntil(model.takeUntil$),
      )
      .subscribe(() => this._storage.setItem(FormLocalStoragePath.Form, this.read(model), stamps));
  }

  /** Also what other forms have left. */
  clear(): void {
    this._storage.removeItem(FormLocalStoragePath.Root);
  }

  private read(model: ContragentCreateFormViewModel): SavedForm {
    const { CorrRequisitesForm: requisites } = model;
    const name: SelectItemModel | null = model.getFormValue('CorrFullName');
    return {
      ContragentType: model.getFormValue('ContragentType'),
      CorrFullName: name && { Value: name.Value, Name: name.Name },
      Accounts: model.ActiveAccountForms.map((account) => ({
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

  /** Accounts that the bank has given stay where they are. */
  private restoreAccounts(model: ContragentCreateFormViewModel, saved: SavedAccount[]): void {
    for (const { CorrAccNumber, CorrBankBik } of saved) {
      const isFilled = !!CorrAccNumber || !!CorrBankBik;
      if (!isFilled || model.ActiveAccountForms.some((account) => account.getFormValue('CorrAccNumber') === CorrAccNumber)) continue;
      if (!model.ActiveAccountForms.some((account) => !account.isFormFilled())) model.addAccountForm();
      const empty = model.ActiveAccountForms.find((account) => !account.isFormFilled());
      empty?.setFormValue('CorrAccNumber', CorrAccNumber, true, false);
      empty?.setFormValue('CorrBankBik', CorrBankBik, true, false);
    }
  }
}
