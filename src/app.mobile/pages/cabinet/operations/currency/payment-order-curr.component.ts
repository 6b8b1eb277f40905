/*
 * Runs the form for a payment in a foreign currency. The address gives its starting point, which
 * getConfig turns into a config for the form manager. The form can be marked as a draft: that
 * relaxes the checks, disables signing and renames the save button, and it also keeps the payee
 * from being saved. For other payments the payee is sent to the directory as a separate step after
 * the action, and a failure there is reported by a notice of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { takeUntil } from 'rxjs';

import { BeneficiaryModuleOptions } from 'corvane/beneficiary/beneficiary-module.options';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import type { BeneficiaryDto } from 'corvane/dictionary/beneficiary.model';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { PaymentOrderCurrViewModel } from 'corvane/payment-order-curr/form/payment-order-curr.view-model';
import {
  PaymentOrderCurrConfig,
  PaymentOrderCurrFormManagerService,
} from 'corvane/payment-order-curr/payment-order-curr-form-manager.service';
import { CompanyWork } from 'corvane/user/company-notices.service';
import { FormPageComponent } from 'src/app.mobile/custom.module/document/form/form-page.component';
import { DocumentFormPage } from 'src/app.mobile/custom.module/document/form/document-form-page';
import { PaymentOrderCurrFormComponent } from 'src/app.mobile/custom.module/payment-order-curr/payment-order-curr-form.component';
import { paymentNotices } from '../payment-notices';

/** A payment in a foreign currency. The address names the document, payee or contract that it starts from. */
@Component({
  selector: 'payment-order-curr',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [FormPageComponent, PaymentOrderCurrFormComponent],
  template: `
    <app-form-page title="Валютный перевод" [page]="this">
      @if (Model) {
        <payment-order-curr-form [Model]="Model" />
      }
    </app-form-page>
  `,
})
export class PaymentOrderCurrComponent extends DocumentFormPage<PaymentOrderCurrViewModel, PaymentOrderCurrConfig> {
  /**
   * The spread comes first so that the text for "sent" replaces the common one, while the other
   * outcomes keep theirs.
   */
  protected override readonly notices = { ...paymentNotices, sent: 'Платеж отправлен в банк.' };

  constructor(
    formManager: PaymentOrderCurrFormManagerService,
    private readonly _currencyControl: CurrencyControlService,
  ) {
    super(formManager);
  }

  protected override getConfig(): PaymentOrderCurrConfig {
    const { params, queryParams } = this._route.snapshot;
    // The address and the config use different names: accId becomes srcId, and tgtId becomes
    // depositId.
    const { accId: srcId, beneficiaryId, contractId, tgtId: depositId } = queryParams;
    const common = { ...super.getConfig(), srcId };
    // If the address has several of these, only the first one counts.
    if (depositId) return { ...common, depositId };
    // The order of these tests is the order of precedence. With "tgtId=3&contractId=8" the deposit
    // has already been returned above, and the contract is ignored.
    if (contractId) return { ...common, contractId };
    if (beneficiaryId) return { benId: beneficiaryId };
    // Reached when the query names no starting point. Without a transactionId in the path the
    // value is undefined, and only the common part says anything about the payment.
    return { ...common, transactionId: params['transactionId'] };
  }

  protected createForm(): PaymentOrderCurrViewModel {
    const form = new PaymentOrderCurrViewModel();
    // Subscribed before the form is handed over, so that an OnInit fired later by the form's owner
    // isn't missed. The draft flag is watched only from then on, and takeUntil$ ends the wait if
    // the form goes first.
    form.OnInit.pipe(takeUntil(form.takeUntil$)).subscribe(() => this.initIsDraftValueChangesSub(form));
    return form;
  }

  /** A draft can be saved unfinished. */
  protected override canApply(model: PaymentOrderCurrViewModel): boolean {
    // For a draft the base class's checks aren't called at all.
    return model.IsDraft || super.canApply(model);
  }

  /** Saves the payee for the next payments. */
  protected override followUp(model: PaymentOrderCurrViewModel, _outcome: DocumentOutcome, work: CompanyWork): void {
    // The outcome isn't looked at, so the payee is saved after whichever outcome brings the base
    // class here. Drafts are left out, as their payee may still be incomplete.
    if (!model.IsDraft && !model.paysItself) this.saveBeneficiary(this.getSelectedBeneficiary(model), work);
  }

  /** The payee's data for the directory of payees abroad. */
  getSelectedBeneficiary(model: PaymentOrderCurrViewModel): BeneficiaryDto {
    // The values are taken from the form as it stands at the time of the call.
    const { CorrAccNumber, CorrAddress, CorrBankSwift, CorrCountryCode, CorrFullname, CorrPlace, DocModule, DocType } = model.toModel();
    // A null id stands for a payee that wasn't chosen from the directory; a chosen one keeps its
    // own Id.
    return {
      id: model.chosenBeneficiary?.Id ?? null,
      fullname: CorrFullname,
      address: CorrAddress,
      place: CorrPlace,
      countryCode: CorrCountryCode,
      bankSwift: CorrBankSwift,
      iban: CorrAccNumber,
      docModule: DocModule,
      docType: DocType,
      actions: [''],
    };
  }

  saveBeneficiary(beneficiary: BeneficiaryDto, work: CompanyWork): void {
    // Nothing is sent for a payee without a name. Only an explicit false turns saving off, so an
    // option that was never set leaves it on.
    if (!beneficiary.fullname || BeneficiaryModuleOptions.Instance.Enabled === false) return;
    const unsaved = 'Не удалось сохранить бенефициара.';
    const unknown = 'Банк не ответил, сохранил ли он бенефициара.';
    // Success is silent. The payment's own action is not undone or repeated when this request
    // fails.
    this._currencyControl.saveBeneficiary(beneficiary).subscribe({
      // A lost answer doesn't show whether the payee was saved, so the user is told that it is
      // unknown rather than that saving failed.
      error: (failure) => work.tell(ErrorModel.create(isLostAnswer(failure) ? unknown : unsaved)),
    });
  }

  initIsDraftValueChangesSub(form: PaymentOrderCurrViewModel): void {
    form
      .valueChanges('IsDraft')
      .pipe(takeUntil(form.takeUntil$))
      .subscribe((isDraft) => {
        // The buttons are read again at each change, so a list that was replaced in the meantime
        // is still updated.
        for (const button of form.ButtonModels) {
          // Turning the flag on disables signing, and turning it off enables it again. The double
          // negation makes a plain false out of null or undefined.
          if (button.Action === DocumentActions.save_and_sign) button.Disabled = !!isDraft;
          // The action stays the same and only its title follows the flag: "Сохранить как
          // черновик" for true, "Сохранить" otherwise.
          if (button.Action === DocumentActions.only_save) button.Title = isDraft ? 'Сохранить как черновик' : 'Сохранить';
        }
      });
  }
}
