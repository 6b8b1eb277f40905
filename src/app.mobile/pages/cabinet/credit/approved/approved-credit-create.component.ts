/*
 * Fills in the claim for an approved credit step by step and saves, signs or sends it through the
 * base class. load() collects the record, the accounts and the consents into fields, from which
 * createForm() then builds the form, so it must not run earlier. A claim that is already signed
 * never gets that far and is redirected to its own page. That page is also where the user arrives
 * after finishing or after cancelling the signature.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { catchError, filter, forkJoin, map, Observable, of, switchMap, takeUntil } from 'rxjs';

import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { ApprovedCreditCreateFormViewModel } from 'corvane/approved-credit/form/approved-credit-create-form.view-model';
import { AtmBaseService } from 'corvane/atm/atm-base.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentService } from 'corvane/document/document.service';
import { CheckboxFormControlMobileComponent } from 'corvane/form-controls/components/choice/checkbox-form-control-mobile.component';
import { OfficeFormControlComponent } from 'corvane/form-controls/components/office/office-form-control.component';
import { GenericControlComponent } from 'corvane/form-controls/generic-control.component';
import { FormControlTypes } from 'corvane/form-controls/view-models/form-control-types';
import { FormControlViewModel } from 'corvane/form-controls/view-models/form-control.view-model';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CreditConsent, CreditCorporateService } from 'corvane/products/credits/credit-corporate.service';
import { approvedCreditClaim, ApprovedCreditService } from 'src/app.mobile/pages/cabinet/products/credits/approved-credit.service';
import { creditClaimPieces } from '../claims/credit-claim-pieces';
import { CreditClaimPage } from '../claims/credit-claim.page';
import { StepDocumentsService } from '../claims/step-documents.service';
import { ApprovedCreditInfoComponent } from './approved-credit-info.component';
import { ClientWorksheetComponent } from './client-worksheet.component';
import { CreditConsentsModalComponent } from './credit-consents-modal.component';

/** The claim for a credit that the bank has approved in advance. */
@Component({
  selector: 'approved-credit-create',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ...creditClaimPieces,
    ApprovedCreditInfoComponent,
    CheckboxFormControlMobileComponent,
    ClientWorksheetComponent,
    CreditConsentsModalComponent,
    CustomButtonComponent,
    CustomModalComponent,
    GenericControlComponent,
    OfficeFormControlComponent,
  ],
  templateUrl: './approved-credit-create.component.html',
  styles: `
    .link {
      min-height: var(--touch-target);
      color: var(--link);
      text-align: start;
    }
  `,
})
export class ApprovedCreditCreateComponent extends CreditClaimPage<ApprovedCreditCreateFormViewModel> {
  /**
   * Has to agree with the form, which is asked for the controls of currentStep in getStep().
   */
  override readonly steps = 3;
  isOpenedCorpRulesModal = false;
  isOpenedClientRequestModal = false;
  /** Empty when the bank doesn't send them: the form works without. */
  consents: CreditConsent[] = [];

  protected override readonly isShortEnd = true;
  protected override readonly notices = { saved: 'Черновик успешно сохранен.', sent: 'Заявка на кредит отправлена в банк.' };
  /**
   * Unset until load() has delivered, in spite of the exclamation mark; createForm() is its only
   * reader.
   */
  private _record!: ApprovedCreditDto;
  private _accounts: AccountModel[] = [];

  constructor(
    private readonly _approvedCredits: ApprovedCreditService,
    private readonly _documents: DocumentService,
    private readonly _credits: CreditCorporateService,
    private readonly _atms: AtmBaseService,
    private readonly _steps: StepDocumentsService,
    private readonly _router: Router,
  ) {
    super();
  }

  /**
   * Toggles, so the same call opens the window and closes it again. The next method works likewise
   * for the other window.
   */
  openConsentModal(): void {
    this.isOpenedCorpRulesModal = !this.isOpenedCorpRulesModal;
  }

  openClientRequestModal(): void {
    this.isOpenedClientRequestModal = !this.isOpenedClientRequestModal;
  }

  override toAction(action: string): void {
    // The mode is chosen anew for every action and before the base class acts on it; otherwise a
    // draft saved earlier would leave its mode behind for the next action, such as sending.
    if (action === DocumentActions.save_draft) this.Model?.setDraft();
    else this.Model?.setFilling();
    super.toAction(action);
  }

  protected load(): Observable<void> {
    // All four are read side by side, and the form waits for the slowest. Only the consents may
    // fail, which leaves an empty list; any other failure fails the whole loading.
    return forkJoin([
      this._approvedCredits.getApprovedCredit(this.id),
      this._documents.getAffordableProducts(DocumentTypes.approved_credit),
      this._credits.getCreditConsents().pipe(catchError(() => of([]))),
      this._steps.isSigned(DocumentTypes.approved_credit, this.id),
    ]).pipe(
      filter(([, , , isSigned]) => {
        // It can't be changed any more.
        if (isSigned) void this._router.navigate([...approvedCreditClaim, this.id], { replaceUrl: true });
        // For a signed claim nothing is passed on, so the fields stay unset and load() completes
        // without a value. The redirect replaces the history entry, as going back would otherwise
        // lead here and redirect once more.
        return !isSigned;
      }),
      map(([record, { AccIdProducts }, consents]) => {
        // Stored before load() emits, because createForm() takes no arguments and reads the
        // fields.
        this._record = record;
        this._accounts = AccIdProducts.Accounts;
        this.consents = consents;
      }),
    );
  }

  protected createForm(): ApprovedCreditCreateFormViewModel {
    const form = new ApprovedCreditCreateFormViewModel(this._record, this._accounts);
    // The choice of the office follows the chosen account, and the offices are fetched by the
    // query that the form passes. Should OnInit emit again, switchMap drops the former following
    // instead of running two. takeUntil stands last so that it ends the inner stream too and
    // nothing outlives the form.
    form.OnInit.pipe(
      switchMap(() => form.office.followAccount(form.ControlsMap.AccId, (query) => this._atms.getAtm(query))),
      takeUntil(form.takeUntil$),
    ).subscribe();
    return form;
  }

  protected override getStep(form: ApprovedCreditCreateFormViewModel): FormControlViewModel[] {
    return form.getStep(this.currentStep);
  }

  /** A draft can be saved unfinished. */
  protected override canApply(form: ApprovedCreditCreateFormViewModel, action?: string): boolean {
    // For a draft the check of the base class is skipped altogether; any other action, or none,
    // has to pass it.
    return action === DocumentActions.save_draft || super.canApply(form);
  }

  /** Goes on to the claim's own page. */
  protected override leave(): void {
    // Without a Model there is no id to go to, and the page stays.
    if (this.Model) this._ending.goOn(this._page, [...approvedCreditClaim, this.Model.Id]);
  }

  /** After a cancelled signature the claim is saved and can be signed from its page. */
  protected override giveUp(): void {
    // The kept draft is ended before leaving, as the claim is already stored at the bank and a
    // later visit shouldn't resume the old input. leave() still needs the Model for the id.
    if (this.Model) this._drafts.end(this.Model);
    this.leave();
  }

  protected isDate({ Type }: FormControlViewModel): boolean {
    return Type === FormControlTypes.Date;
  }
}
