/*
 * Decides which actions a counterparty's menu offers and carries them out, either by opening a
 * page or by changing the record after a question. Offers depend on the forms the company can
 * open, which are kept per company and filled in when the answer arrives. Deletions of a
 * counterparty and of an account share one confirmation, and their outcome is reported in a modal.
 */
import { Injectable, Provider } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { takeUntil } from 'rxjs';

import { ContragentActionService } from 'corvane/contragent/contragent-action.service';
import { ContragentActionTypes } from 'corvane/contragent/contragent-action-types.enum';
import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import { ContragentModel } from 'corvane/contragent/contragent.model';
import { ContragentService } from 'corvane/contragent/contragent.service';
import { CorrDirectionModel } from 'corvane/contragent/corr-direction.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { companyEnd$, keepForCompany } from 'corvane/core/storage/company-holder';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { FormTypes } from 'corvane/invoices/invoices.enum';
import { getContragentForm } from 'corvane/payment-order/payment-forms';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';

/**
 * Used both to ask whether the form can be opened and to open it, so the two can't drift apart.
 */
const invoiceForm = `${pageAddresses.invoices}/${FormTypes.invoice}`;
/** One type of counterparty for each payment form. */
const { FL, NALOG, TAMOZH, UL } = ContragentTypes;

/** The actions of a counterparty's menus in this application. */
@Injectable({ providedIn: 'root' })
export class AppContragentActionService extends ContragentActionService {
  /** The forms that the company can open now. */
  private readonly _forms = keepForCompany(() => {
    // An object and not the bare array, because it is returned before the answer arrives. The
    // subscription later replaces its list, and readers holding the object see the new one. Until
    // then the list is empty, so neither invoices nor transfers are offered.
    const found = { possible: [] as string[] };
    // Asks about the invoice form and one payment form for each of the four types. The
    // subscription ends with the company, so a late answer doesn't reach the old list.
    this._starts
      .choose([invoiceForm, ...[UL, FL, NALOG, TAMOZH].map(getContragentForm)], (form) => form)
      .pipe(takeUntil(companyEnd$))
      .subscribe((possible) => (found.possible = possible));
    return found;
  });

  constructor(
    private readonly _router: Router,
    private readonly _modals: IModalService,
    private readonly _contragents: ContragentService,
    private readonly _translate: TranslateService,
    private readonly _starts: PossibleStartsService,
  ) {
    super();
  }

  override isOffered(action: ContragentActionTypes, contragent: ContragentModel): boolean {
    const { possible } = this._forms.value;
    if (action === ContragentActionTypes.issue_invoice) return possible.includes(invoiceForm);
    // A transfer needs the form that matches this counterparty's type: a possible form for another
    // type isn't enough. Actions other than transfer and invoice are offered without a check.
    return action !== ContragentActionTypes.create_transfer || possible.includes(getContragentForm(contragent.CorrType));
  }

  /**
   * The router's promises are discarded with void, as the method returns nothing and doesn't wait
   * for the page to open.
   */
  override handleContragentAction(action: ContragentActionTypes, contragent: ContragentModel): void {
    const page = ['/cabinet/contragents', contragent.Id];
    switch (action) {
      case ContragentActionTypes.create_transfer:
        return this.pay(contragent);
      case ContragentActionTypes.issue_invoice:
        return void this._router.navigate([invoiceForm], { queryParams: { contragentId: contragent.Id } });
      case ContragentActionTypes.view:
        return void this._router.navigate(page);
      case ContragentActionTypes.update:
        return void this._router.navigate([...page, 'update']);
      case ContragentActionTypes.add_account:
        // Opens the same page as an update; the parameter marks that an account is to be added.
        return void this._router.navigate([...page, 'update'], { queryParams: { addAccount: true } });
      case ContragentActionTypes.delete:
        // The name is data, so it is escaped before it becomes part of the question's text.
        return this.ask(`${this._translate.instant('Удалить контрагента')} ${escapeHtml(contragent.Name)}?`, () => this.delete(contragent));
    }
  }

  /** Pays to the given account, or to the counterparty's main one. */
  pay(contragent: ContragentModel, account?: CorrDirectionModel): void {
    // Without an account the spread adds nothing, and contragentAcc is missing from the address
    // altogether.
    const queryParams = { contragentId: contragent.Id, ...(account && { contragentAcc: account.Id }) };
    void this._router.navigate([getContragentForm(contragent.CorrType)], { queryParams });
  }

  deleteAccount(contragent: ContragentModel, account: CorrDirectionModel): void {
    this.ask('Вы уверены, что хотите удалить?', () => {
      // Deletion is sent as an edit of this one account. The mark is set on a copy, so the account
      // on display stays unchanged if the user declines or the request fails.
      const deleted = Object.assign(new CorrDirectionModel(), account, { Deleted: true });
      this._contragents.editAccounts(contragent.Id, [deleted]).subscribe({
        next: () => this._modals.showSuccess('Реквизиты контрагента обновлены'),
        error: (error) => this._modals.showError(error),
      });
    });
  }

  private delete(contragent: ContragentModel): void {
    // Also an edit: the whole record is sent, and status stands after the spread so that it
    // overrides the record's own value.
    this._contragents.edit({ ...contragent.toDto(), status: 'delete' }).subscribe({
      next: ({ IsSuccess, ErrorModel: error }) => {
        // A refusal can arrive as a regular answer. Returning here keeps the success message and
        // the change of page from following it; failed requests go to the error handler below.
        if (!IsSuccess) return this._modals.showError(error);
        this._modals.showSuccess('Контрагент удалён');
        // The deleted counterparty's pages have nothing left to show.
        if (this._router.url.startsWith('/cabinet/contragents/')) void this._router.navigateByUrl('/cabinet/payments');
      },
      error: (error) => this._modals.showError(error),
    });
  }

  private ask(question: string, act: () => void): void {
    // Nothing happens unless the user agrees. The title and the caption of the confirming button
    // are fixed, so this question suits deletions only.
    this._modals.ask({ title: 'Внимание', text: question, yes: 'Удалить' }).subscribe((agrees) => agrees && act());
  }
}

/**
 * With useExisting, both tokens give the same instance, so the list of possible forms is kept once
 * and not asked for twice.
 */
export const contragentActions: Provider = { provide: ContragentActionService, useExisting: AppContragentActionService };
