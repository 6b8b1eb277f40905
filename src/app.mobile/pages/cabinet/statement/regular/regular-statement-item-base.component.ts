import { Directive, Input } from '@angular/core';

import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { HistoryRegularStatementModel } from 'corvane/statement/regular/history-regular-statement.model';
import { HistoryRegularStatementFormManagerService } from 'corvane/statement/regular/history-regular-statement-form-manager.service';
import { HistoryRegularStatementFormModalMobileViewModel } from 'corvane/statement/regular/history-regular-statement-form-modal-mobile.view-model';
import { RegularStatementRequestType } from 'corvane/statement/regular/regular-statement.enums';
import { RegularStatementsActionService } from 'corvane/statement/regular/regular-statements-action.service';
import { showRegularClaim } from './show-regular-claim';

/** What can be done with a regular statement, wherever it is shown. */
@Directive()
export class RegularStatementItemBaseComponent {
  @Input() item!: HistoryRegularStatementModel;

  /** Its form. */
  protected factoryPrintViewModel = () => new HistoryRegularStatementFormModalMobileViewModel();

  constructor(
    protected readonly _formManager: HistoryRegularStatementFormManagerService,
    protected readonly _actions: RegularStatementsActionService,
    private readonly _ending: DocumentEndingService,
  ) {}

  toAction(action: string | undefined, event: Event): void {
    event.preventDefault();
    if (action === 'update')
      this._formManager.openModal(this.factoryPrintViewModel, { requestType: RegularStatementRequestType.change }, this.item);
    if (action !== 'delete') return;
    this._actions.handleDocumentsAction('delete', this.item).subscribe({
      next: (ending) => showRegularClaim(this._ending, ending).subscribe(() => this.afterDelete()),
      // The user has been told.
      error: () => undefined,
    });
  }

  /** The claim that ends the statement is on its way, and the user has read so. */
  protected afterDelete(): void {}
}
