/*
 * Turns the name of an action on an ordered statement into a call of the matching method. The
 * methods here do nothing, so the effects come from a subclass that overrides them. Some of them
 * take the whole statement, others its id together with the id of the company.
 */
import { Injectable } from '@angular/core';
import { EMPTY, Observable } from 'rxjs';

import type { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import type { DocumentOutcome } from 'corvane/document/form/document-outcome';
import type { HistoryAccountStatementsItemModel } from 'corvane/statement/account-numbers/history-account-statements-item.model';
import type { ChangePurposeClaim } from 'corvane/statement/self-collection/change-purpose.claim';

type Statement = HistoryAccountStatementsItemModel;

/** Runs the actions of ordered statements by their names. Subclasses implement the actions. */
@Injectable({ providedIn: 'root' })
export class AccountStatementsActionService {
  /**
   * A name that matches no case is ignored. Except for `change_description`, the actions need a
   * `model`.
   */
  handleArchiveDocumentsAction(
    action: string,
    model: Statement,
    watch?: unknown,
    accountConfig?: unknown,
    descriptionModel?: ChangePurposeClaim,
  ): void {
    // Stays undefined unless the statement is marked `isVisired`, and then no company is passed
    // on.
    const clientId = model?.isVisired ? model.clientId : undefined;
    switch (action) {
      case 'create_and_download':
        return this.createAndDownloadStatement(model);
      case 'create_and_print':
        return void this.createAndPrintStatement(model).subscribe();
      case 'create_and_send_email':
        return this.createAndSendToEmailtStatement(model, accountConfig);
      case 'send_email':
        return this.sendToEmail(model.Id, undefined, clientId);
      case 'print':
        // Here the third argument is the id of the company, which `print` accepts in place of a
        // statement.
        return this.print(model.Id, watch, clientId);
      case 'download':
        return this.download(model);
      case 'watch':
        return this.watch(model);
      case 'change_description':
        // Without a claim nothing happens. The outcome of the signing is dropped here.
        return descriptionModel && void this.sendClaimToChangeDescription(descriptionModel).subscribe();
    }
  }

  createAndDownloadStatement(_model: Statement): void {}
  createAndPrintStatement(_model: Statement): Observable<OperationFunctionResultModel<string>> {
    return EMPTY;
  }
  createAndSendToEmailtStatement(_model: Statement, _accountConfig?: unknown): void {}
  sendToEmail(_id?: string, _emails?: string[], _clientId?: string): void {}
  print(_id?: string, _watch?: unknown, _statement?: Statement | string): void {}
  download(_model: Statement): void {}
  watch(_model: Statement): void {}
  sendClaimToChangeDescription(_claim: ChangePurposeClaim): Observable<DocumentOutcome> {
    return EMPTY;
  }
}
