/*
 * Maps each action of a contract's menu to a page, a document print or a request to the bank. The
 * menu takes its buttons from getActions() and a choice goes to toContractAction(), which mostly
 * ends in a navigation. Two sets shape the menu: one holds contracts with a running statement
 * request, whose button is disabled, and the other holds actions whose section turned out not to
 * be available. Both change over time, so getActions() has to be called again to show their
 * current state.
 */
import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { finalize, firstValueFrom } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import type { ContractModel } from 'corvane/currency-control/contracts/contract.model';
import type { ContractAction, ContractViewModel } from 'corvane/currency-control/contracts/contract.view-model';
import { CurrencyControlService } from 'corvane/currency-control/currency-control.service';
import type { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { HistoryService } from 'corvane/history/history.service';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';

const section = pageAddresses.currencyControl;
const newLetter = '/cabinet/mail/new-mail';

/** Actions that open pages of other sections. */
const elsewhere: Partial<Record<string, string>> = {
  pay: pageAddresses.currencyPayment,
  'arbitrary-doc': newLetter,
};

/** Carries out the action that the user has chosen in a contract's menu. */
@Injectable()
export class ContractActionsService {
  /** Contracts whose statement is being requested right now. */
  private readonly _asked = new Set<DocumentId | undefined>();
  /**
   * Actions left out of the menu. Keys come from the table above, so they must match the names
   * used in the menu.
   */
  private readonly _missing = new Set<string>();

  constructor(
    private readonly _control: CurrencyControlService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _history: HistoryService,
    private readonly _modals: IModalService,
    private readonly _router: Router,
    starts: PossibleStartsService,
  ) {
    // The answers arrive later than the constructor ends. Until then an action stays in the menu,
    // and only a negative answer takes it out.
    for (const [action, address = ''] of Object.entries(elsewhere))
      void firstValueFrom(starts.has(address)).then((isThere) => isThere || this._missing.add(action));
  }

  /**
   * Writes Disabled into the view model's own buttons, then returns a new array with those same
   * objects. Disabled is set both ways, so a button is enabled again once its request has ended.
   */
  getActions({ Actions, Id }: ContractViewModel): ButtonViewModel[] {
    for (const action of Actions) if (action.Action === 'currency-request') action.Disabled = this._asked.has(Id);
    return Actions.filter(({ Action }) => !this._missing.has(Action));
  }

  toArchive(): void {
    this._open([section, 'archive']);
  }

  toContractAction(contract: ContractModel, action: ContractAction): void {
    const { AllDocuments, ContrNum, Id } = contract;
    switch (action) {
      case 'info':
        return this._open([section, 'contract', Id]);
      case 'toExpiredList':
        return this.toArchive();
      case 'change':
      // The action's name doubles as the route segment: remove for contract 7 opens the section's
      // page remove/7.
      case 'remove':
        return this._open([section, action, Id]);
      case 'pay':
        return this._open([pageAddresses.currencyPayment], { contractId: Id });
      case 'curr':
        return this._open([section, 'operations'], { contractId: Id });
      case 'conf':
        return this._open([section, 'certificate'], { contractId: Id });
      case 'arbitrary-doc':
        return this._open([newLetter], { mode: 'arbitrary', contractNumber: ContrNum });
      case 'spd-request':
        return this.toggleSpdAlert(Id);
      case 'load-docs':
        return this._documents.printDocument(AllDocuments);
      case 'currency-request':
        return this._requestStatement(contract);
    }
  }

  /** Asks first, as the bank charges a fee for filling in the certificates. */
  toggleSpdAlert(contractId?: DocumentId): void {
    const question = { title: 'Данная услуга платная. Продолжить?', yes: 'Ок' };
    this._modals.ask(question).subscribe((agrees) => agrees && this.openSpdPage(contractId));
  }

  /**
   * Opens the page without the question about the fee; toggleSpdAlert() is the way in that asks
   * it.
   */
  openSpdPage(contractId?: DocumentId): void {
    this._open([section, 'spd-request', contractId]);
  }

  private _open(route: unknown[], queryParams?: Record<string, unknown>): void {
    void this._router.navigate(route, { queryParams });
  }

  /** Ignores a second tap while the first request is running. */
  private _requestStatement({ Id }: ContractModel): void {
    if (!Id || this._asked.has(Id)) return;
    // Marked before the request is sent and unmarked by finalize on success or failure, so a
    // failed request can be repeated.
    this._asked.add(Id);
    this._control
      .sendBankControlStatement(Id)
      .pipe(finalize(() => this._asked.delete(Id)))
      .subscribe({
        next: () => {
          // Announces the new document to those who follow the document list, so that they can
          // read it again.
          this._history.toDocumentListChange(DocumentTypes.inq_statement_181);
          this._modals.showSuccess('Запрос ведомости банковского контроля отправлен в банк');
        },
        error: (failure) => this._modals.showError(failure),
      });
  }
}
