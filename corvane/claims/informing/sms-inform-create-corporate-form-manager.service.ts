/*
 * Prepares the form for notices before the user sees it. If the caller gives no accounts, it loads
 * them with their notices, leaves out transit accounts, lets the base class fill the form, and
 * then preselects an account or loads the notice to edit. The preselection reads the form's own
 * account list, so it can run only after the base class has filled the form.
 */
import { Injectable, Optional } from '@angular/core';
import { map, Observable, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { InformingService } from './informing.service';
import { InformingFormConfig, SmsInformCreateFormCorporateViewModel } from './sms-inform-create-form-corporate.view-model';
import { SmsInformCreateOrderCorporateModel } from './sms-inform-create-order-corporate.model';

/**
 * Turned into strings, because `includes` compares strictly with the account's `Type`.
 */
const transitAccounts = [AccountTypes.TRANSIT_CURRENCY, AccountTypes.SPECIAL_TRANSIT_CURRENCY].map(String);

/** Drives the form for notices about an account. */
@Injectable()
export class SmsInformCreateCorporateFormManagerService extends DocumentFormManagerService<SmsInformCreateFormCorporateViewModel> {
  /**
   * Angular passes null for the signing manager when no provider is registered.
   */
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _informing: InformingService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends SmsInformCreateFormCorporateViewModel>(form: T, config: InformingFormConfig): Observable<T> {
    // A caller that brings its own accounts gets them unfiltered and without a preselected account
    // or notice.
    if (config.accounts) return super.fillModel(form, config);
    return this._informing.getAccounts().pipe(
      // Transit accounts can't get new notices, but existing ones can be changed.
      map((all) => all.filter(({ Id, Type }) => !transitAccounts.includes(Type) || (config.isEdit && String(Id) === config.accId))),
      switchMap((accounts) => super.fillModel(form, { ...config, accounts })),
      map(() => {
        // An error thrown here, inside `map`, reaches the subscriber as an error of the
        // Observable.
        this._choose(form, config);
        return form;
      }),
    );
  }

  private _choose(form: SmsInformCreateFormCorporateViewModel, { accId, contact, isEdit }: InformingFormConfig): void {
    // The form has already dropped closed accounts, so a notice of a closed account isn't found
    // here.
    const { Accounts: accounts } = form;
    const account: AccountModel | undefined = accounts.find(({ Id }) => String(Id) === accId);
    // The match is exact, so a phone has to arrive as it is stored, for example 9161112233 without
    // a country code.
    const informing = account?.SmsInformModels?.find(({ Contact }) => Contact === contact);
    if (informing) {
      // The base value is kept beside the filled controls, so that the form can later tell what
      // has changed and send the old settings along.
      form.modelBaseValue = SmsInformCreateOrderCorporateModel.ofInforming(informing);
      form.fromModel(form.modelBaseValue);
    } else if (isEdit) throw ErrorModel.create('Контакт не найден');
    else if (accounts.length === 1) form.setFormValue('AccId', accounts[0].Id, true, false);
  }
}
