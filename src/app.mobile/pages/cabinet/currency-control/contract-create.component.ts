/*
 * Runs one page for two registrations, a contract or a credit agreement, and for two origins, new
 * or from another bank. The route's data fixes the first choice, while the user can change the
 * second through `setMode`, which passes it to the model. `showSPDDeclaration` lies above both:
 * while it is true, the template shows the declaration instead of any form. `toAction` may put a
 * question before the base page's action, and `followUp` then stores the people and partners named
 * in the claim.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, concatMap, EMPTY, from } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { runNow } from 'corvane/core/utils/run-now';
import { ContractCreateFormViewModel } from 'corvane/currency-control/registration/contract-create-form.view-model';
import type { BeneficiaryDto } from 'corvane/dictionary/beneficiary.model';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ContractCreateFormManagerService } from 'corvane/currency-control/registration/contract-create-form-manager.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CompanyWork } from 'corvane/user/company-notices.service';
import { ContractCreditFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-credit-form.component';
import { ContractFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-form.component';
import { ContractOtherBankFormComponent } from 'src/app.mobile/custom.module/currency-control/contract-other-bank-form.component';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { Segment, SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';
import { CurrencyClaimPage } from './currency-claim-page';
import { SpdDeclarationComponent } from './spd-declaration.component';

/**
 * The values of the two segments. The template turns them into the boolean that `setMode` takes,
 * so a third value would count as "new" there.
 */
type Part = 'new' | 'other';

/**
 * Questions that `toAction` puts before the action when the sum is under the limit. They warn and
 * don't forbid: the user may agree and go on.
 */
const belowLimit = {
  contract: 'Сумма Контракта ниже порогового значения, проверьте необходимость постановки Контракта на учет',
  credit: 'Сумма Кредитного договора ниже порогового значения, проверьте необходимость постановки Кредитного договора на учет',
};

/** Registers a contract or a credit agreement with the bank, for the first time or from another bank. */
@Component({
  selector: 'contract-create',
  providers: [{ provide: DocumentFormManagerService, useClass: ContractCreateFormManagerService }],
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContractCreditFormComponent,
    ContractFormComponent,
    ContractOtherBankFormComponent,
    CustomButtonComponent,
    FormPageComponent,
    SegmentsComponent,
    SpdDeclarationComponent,
    TranslatePipe,
  ],
  template: `
    <app-form-page [title]="isCredit ? 'Постановка договора на учёт' : 'Постановка контракта на учёт'" [page]="this">
      @if (Model) {
        <app-segments [segments]="parts" [selected]="part" (choose)="setMode($event === 'other')" />
        @if (Model.getFormValue('FlagSPD')) {
          <app-custom-button [type]="showSPDDeclaration ? 'secondary' : 'link'" (click)="showSPDDeclaration = !showSPDDeclaration">
            {{ 'Заявление о заполнении СПД Банком' | translate }}
          </app-custom-button>
        }
        @if (showSPDDeclaration) {
          <spd-declaration [model]="Model" />
        } @else if (Model.IsOther) {
          <contract-other-bank-form [model]="Model" />
        } @else if (isCredit) {
          <contract-credit-form [model]="Model" />
        } @else {
          <contract-form [model]="Model" />
        }
      }
    </app-form-page>
  `,
  styles: `
    app-segments,
    app-custom-button {
      margin-bottom: var(--space-4);
    }
  `,
})
export class ContractCreateComponent extends CurrencyClaimPage<ContractCreateFormViewModel> {
  /** The declaration belongs to a paid service that the user may have chosen. */
  showSPDDeclaration = false;

  protected readonly parts: Segment<Part>[] = [
    { value: 'new', title: 'Новый' },
    { value: 'other', title: 'Из другого банка' },
  ];
  /**
   * `FlagSPD` also controls the button that opens the declaration, so declining the fee, which
   * resets the flag, takes that button away again.
   */
  protected override readonly paidServices = ['IsUrgent', 'FlagSPD'];
  protected override readonly notices = {
    saved: 'Заявление о постановке на учет контракта сохранено.',
    sent: 'Заявление о постановке на учет контракта отправлено в банк.',
  };

  /**
   * Read from the route's data, which only the `register-credit` routes set. For the others the
   * value is missing and becomes false.
   */
  protected get isCredit(): boolean {
    return !!this._route.snapshot.data['isCredit'];
  }

  /** No part is selected while the declaration is shown. */
  protected get part(): Part | undefined {
    if (this.showSPDDeclaration) return undefined;
    return this.Model?.IsOther ? 'other' : 'new';
  }

  /**
   * Wraps the base page's action with a check of the sum. An invalid form goes straight to the
   * base action without the question about the limit.
   */
  override toAction(action: string): void {
    // Back to the form, as the first wrong field is there.
    if (this.Model?.Form.invalid) this.showSPDDeclaration = false;
    // The defaults let the comparison work before there is a model: with both sums 0, nothing is
    // below the limit and the action goes on.
    const { ContractAmountRub = 0, IsOther, LimitAmount = 0 } = this.Model ?? {};
    // With a limit of 3,000,000, a sum of 2,500,000 is below it, while exactly 3,000,000 is not. A
    // sum of 0 counts as not filled in, and a contract from another bank isn't compared at all.
    const isBelow = !IsOther && !!ContractAmountRub && ContractAmountRub < LimitAmount;
    if (!isBelow || this.Model?.Form.invalid) return super.toAction(action);
    const text = this.isCredit ? belowLimit.credit : belowLimit.contract;
    // The action waits for the answer. If the user declines, nothing is done and the form stays as
    // it is.
    this._modals.ask({ text, yes: 'ОК' }).subscribe((agrees) => agrees && super.toAction(action));
  }

  protected createForm(): ContractCreateFormViewModel {
    return new ContractCreateFormViewModel(this.isCredit, !!this._route.snapshot.queryParams['isOther']);
  }

  /**
   * Closing the declaration comes with either choice, because the template tests
   * `showSPDDeclaration` before `IsOther` and would otherwise keep the chosen form hidden.
   */
  setMode(isOther: boolean): void {
    this.showSPDDeclaration = false;
    this.Model?.setOther(isOther);
  }

  /** Saves the contact person and the partners for the next claim. If that fails, the claim is still done. */
  protected override followUp(form: ContractCreateFormViewModel, _outcome: DocumentOutcome, work: CompanyWork): void {
    // The empty error handler keeps a failed save from surfacing as an unhandled error. The
    // partners are saved independently of its result.
    this._control.saveEntitledPerson(form.Executor.getSelectedPerson()).subscribe({ error: () => undefined });
    this.saveAsBeneficiaries(this.getSelectedNonResidents(form), work);
  }

  /** The partners in the form in which the company's directory keeps them. */
  getSelectedNonResidents({ DocType, IsOther, NonResidentList }: ContractCreateFormViewModel): BeneficiaryDto[] {
    // A contract from another bank yields an empty list, so `saveAsBeneficiaries` completes
    // without a request.
    const lines = IsOther ? [] : NonResidentList;
    // The module and the type come after the spread, so they win over fields of the same name in
    // the record.
    return lines.map((line) => ({ ...line.toRecord(), docModule: DocumentModules.rozuvoz_curr, docType: DocType }));
  }

  saveAsBeneficiaries(partners: BeneficiaryDto[], work: CompanyWork): void {
    // A function rather than a ready request, so that a partner's save starts only when
    // `concatMap` reaches it.
    const save = (partner: BeneficiaryDto) => work.act(() => runNow(this._control.saveBeneficiary(partner)));
    // Returning `EMPTY` ends the failed partner's turn without an error, which lets the queue move
    // on.
    const failed = () => {
      work.tell(ErrorModel.create('Не удалось сохранить нерезидента.'));
      return EMPTY;
    };
    // Saves one partner at a time, in the order of the form. `catchError` sits on the inner
    // stream: if the second of three fails, the user gets one message and the third is still
    // saved. On the outer stream the first failure would end the queue.
    from(partners)
      .pipe(concatMap((partner) => save(partner).pipe(catchError(failed))))
      .subscribe();
  }
}
