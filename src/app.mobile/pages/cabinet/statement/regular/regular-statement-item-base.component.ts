import { Directive, Input } from '@angular/core';

import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { HistoryRegularStatementModel } from 'corvane/statement/regular/history-regular-statement.model';
import { HistoryRegularStatementFormManagerService } from 'corvane/statement/regular/history-regular-statement-form-manager.service';
import { HistoryRegularStatementFormModalMobileViewModel } from 'corvane/statement/regular/history-regular-statement-form-modal-mobile.view-model';
import { RegularStatementRequestType } from 'corvane/statement/regular/regular-statement.enums';
import { RegularStatementsActionService } from 'corvane/statement/regular/regular-statements-action.service';
import { showRegularClaim } from './show-regular-claim';

/** The actions for a regular statement, in lists and on its page. */
@Directive()
export class RegularStatementItemBaseComponent {
  @Input() item!: HistoryRegularStatementModel;

  /** Creates the form of a regular statement. */
  protected factoryPrintViewModel = () => new HistoryRegularStatementFormModalMobileViewModel();

  constructor(
    protected readonly _formManager: HistoryRegularStatementFormManagerService,
    protected readonly _actions: RegularStatementsActionService,
    private readonly _ending: DocumentEndingService,
  ) {}

  toAction(action: string | undefined, event: Event): void {
    event.preventDefault();
    if (action === DocumentActions.update)
      this._formManager.openModal(this.factoryPrintViewModel, { requestType: RegularStatementRequestType.change }, this.item);
    if (action !== DocumentActions.delete) return;
    this._actions.handleDocumentsAction('delete', this.item).subscribe({
      next: (ending) => showRegularClaim(this._ending, ending).subscribe(() => this.afterDelete()),
      // A failure has already been shown.
      error: () => undefined,
    });
  }

  /** Called when the claim that ends the statement has been sent and the user has read the result. */
  protected afterDelete(): void {}
}
