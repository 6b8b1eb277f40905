/*
 * Collects what the form to open an account needs and keeps the tariff's options up to date while
 * the user chooses. fillModel loads the company, offices, tariffs, accounts and currencies, and
 * passes them to the form in one call. afterInitialize then listens to the form's tariff ids,
 * loads the options and gives them back through setPackageOptions. A failed load sets a flag on
 * the form, and retryOptions repeats it for the same tariff.
 */
import { Injectable, Optional } from '@angular/core';
import { catchError, forkJoin, map, Observable, of, startWith, Subject, switchMap, takeUntil } from 'rxjs';

import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { DictionaryService } from 'corvane/dictionary/dictionary.service';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { HistoryService } from 'corvane/history/history.service';
import { RkoService } from 'corvane/rko/rko.service';
import { ConfirmationManagerBaseService } from 'corvane/security/confirmation/confirmation-manager-base.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { AccountService } from '../account.service';
import { AccountFormType } from '../enums/account-form-type.enum';
import { CreateAccountFormViewModel } from './create-account-form.view-model';

export interface CreateAccountConfig extends DocumentFormConfig {
  formType?: AccountFormType;
}

const services = 'Расчетно-кассовое обслуживание,Расчетные счета'; // untranslated

/** Loads the data for the form to open an account, and saves and signs the claim. */
@Injectable()
export class CreateAccountFormManagerService extends DocumentFormManagerService<CreateAccountFormViewModel> {
  private readonly _retries = new Subject<void>();

  /**
   * Angular passes null for the signing manager when no provider is registered, so the type
   * includes null.
   */
  constructor(
    @Optional() signingFormManager: SigningFormManagerBaseService | null,
    documentService: DocumentService,
    confirmationManager: ConfirmationManagerBaseService,
    historyService: HistoryService,
    private readonly _rko: RkoService,
    private readonly _accounts: AccountService,
    private readonly _offices: AtmBaseService,
    private readonly _dictionaries: DictionaryService,
    private readonly _user: UserCorporateBaseService,
  ) {
    super(signingFormManager, documentService, confirmationManager, historyService);
  }

  override fillModel<T extends CreateAccountFormViewModel>(form: T, config: CreateAccountConfig): Observable<T> {
    // The office search needs the company's branch code, so it waits for the company. Both are
    // returned together because the form needs the company as well.
    const company = this._user
      .getOrganization()
      .pipe(
        switchMap((organization) =>
          this._offices
            .getAtm({ absCode: organization.BranchCodeRef, officeService: services, abs: 1 })
            .pipe(map((offices) => ({ organization, offices }))),
        ),
      );
    // forkJoin emits once, after all four sources have completed. An error in one of them fails
    // the whole load, and the form is then not initialized.
    return forkJoin([
      company,
      this._rko.getTariffs(),
      this._accounts.getAccounts(),
      this._dictionaries.getDictionary(DictionaryTypes.currency),
    ]).pipe(
      map(([{ offices, organization }, tariffs, accounts, currencies]) => {
        // The bank charges for a currency account in roubles.
        const payers = accounts.filter((account) => account.isSettlement && account.canPay());
        // The last argument tells whether a claim may be made. A blocked company gets false, which
        // makes the form read-only and removes its buttons.
        form.initialize(config, organization, tariffs, offices, payers, currencies, !organization.IsBlocked);
        return form;
      }),
    );
  }

  /** Reads the options of the chosen tariff: each tariff has its own. */
  override afterInitialize(form: CreateAccountFormViewModel): void {
    // The outer switchMap starts a new retry stream for each tariff id, and startWith makes the
    // first load run without a retry. Choosing another tariff drops a reply that is still on its
    // way, so old options can't reach the new tariff.
    form.TariffId$.pipe(
      switchMap((id) =>
        this._retries.pipe(
          startWith(undefined),
          map(() => form.Tariffs.find(({ Id }) => Id === id)),
        ),
      ),
      switchMap((variant) => {
        form.OptionsFailed = false;
        // The error is caught inside the inner stream, as otherwise the first failure would end
        // the whole subscription and later choices would load nothing. null stands for a failure,
        // while an empty list is a valid answer.
        return variant ? this._rko.getOptions(variant).pipe(catchError(() => of(null))) : of([]);
      }),
      takeUntil(form.takeUntil$),
    ).subscribe((options) => {
      form.OptionsFailed = !options;
      if (options) form.setPackageOptions(options);
    });
  }

  retryOptions(): void {
    // Before a tariff id has been emitted nobody listens to this subject, so the call has no
    // effect.
    this._retries.next();
  }
}
