/*
 * Carries out the actions on ordered statements: it places the order, then opens the file, emails
 * it or tells the user that it comes later. Everything that needs a new statement starts with
 * `createAndPrintStatement`, which yields the id of the order or a failure as an ordinary value.
 * Each caller then checks `IsSuccess` and decides by the length of the period whether a file can
 * be opened at once. Files are opened through `print`, which also serves statements that already
 * exist. Changing a payment's purpose takes a separate path, where a claim is saved and then
 * signed.
 */
import { Inject, Injectable, InjectionToken } from '@angular/core';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { catchError, map, Observable, of, switchMap, tap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { runNow } from 'corvane/core/utils/run-now';
import { forThisPage } from 'corvane/document/core/for-this-page';
import type { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { getFileExtension, PrintTypes } from 'corvane/history/statements/print-types';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { SigningFormManagerBaseService } from 'corvane/signing/form-manager/signing-form-manager-base.service';
import { HistoryAccountStatementsItemModel } from 'corvane/statement/account-numbers/history-account-statements-item.model';
import { isDateOverQuater } from 'corvane/statement/account-numbers/is-date-over-quater';
import { nameStatement } from 'corvane/statement/name-statement';
import type { ChangePurposeClaim } from 'corvane/statement/self-collection/change-purpose.claim';
import { SelfCollectionService } from 'corvane/statement/self-collection/self-collection.service';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { AccountStatementsActionService } from './account-statements-action.service';
import { HistoryPrintAccountNumbersService } from './history-print-account-numbers.service';

export interface HistoryPrintAccountNumbersOptions {
  /** The formats that the front end offers. */
  printTypes: PrintTypes[];
}

/**
 * Used as it stands unless the application provides its own value for the token.
 */
export const HISTORY_PRINT_ACCOUNT_NUMBERS_OPTIONS = new InjectionToken<HistoryPrintAccountNumbersOptions>(
  'HISTORY_PRINT_ACCOUNT_NUMBERS_OPTIONS',
  {
    providedIn: 'root',
    // Offers every format except `HTML3`.
    factory: () => ({ printTypes: Object.values(PrintTypes).filter((type) => type !== PrintTypes.HTML3) }),
  },
);

/** The result of an order: the file is ready, the bank is still preparing it, or the bank has refused. */
export type StatementOutcome = 'ready' | 'preparing' | 'refused';

/**
 * Shared by `order` and `createAndDownloadStatement`, so both give the same notice for a long
 * period.
 */
export const preparedLater = 'Подготовка ответа займет некоторое время. Выписка будет доступна для скачивания в разделе История выписок.';

/** Orders statements and gives their files to the user. */
@Injectable()
export class HistoryPrintAccountStatementsActionService extends AccountStatementsActionService {
  constructor(
    private readonly _statements: HistoryPrintAccountNumbersService,
    @Inject(HISTORY_PRINT_ACCOUNT_NUMBERS_OPTIONS) protected readonly _options: HistoryPrintAccountNumbersOptions,
    private readonly _modals: IModalService,
    private readonly _translate: TranslateService,
    private readonly _files: FileShareService,
    protected readonly _signing: SigningFormManagerBaseService,
    private readonly _documents: ITemplateRouteResolver,
    protected readonly _router: Router,
    private readonly _selfCollection: SelfCollectionService,
    private readonly _notices: CompanyNoticesService,
  ) {
    super();
  }

  /**
   * Only places the order; opening the file is left to the caller. A failure becomes a value with
   * `IsSuccess` false, so the stream doesn't end in an error and subscribers have to check that
   * flag before they use `Result`.
   */
  override createAndPrintStatement(model: HistoryAccountStatementsItemModel): Observable<OperationFunctionResultModel<string>> {
    const result = new OperationFunctionResultModel<string>();
    return this._statements.create(model).pipe(
      map((id) => result.result(id)),
      catchError((failure) => of(result.error(ErrorModel.safeCast(failure)))),
    );
  }

  /**
   * Orders a statement and shows a notice about the result, also when the user has left the page. The file itself only opens if the
   * user is still waiting for it; otherwise it can be found in the history.
   */
  order(statement: HistoryAccountStatementsItemModel, isAwaited: () => boolean): Observable<StatementOutcome> {
    // Taken before the order is placed, so that a notice can still be given through it after the
    // user has left.
    const work = this._notices.follow();
    // Worked out before the request, so the notice and the outcome agree even if the dates of the
    // statement are changed while the order is under way.
    const isLong = isDateOverQuater(statement.DateBegin, statement.DateEnd);
    return runNow(
      this.createAndPrintStatement(statement).pipe(
        map(({ ErrorModel: failure, IsSuccess, Result }): StatementOutcome => {
          if (!IsSuccess) {
            // `isAwaited` is a function because the answer may change during the request: it is
            // asked when the result arrives, not when the order starts.
            if (isAwaited()) NotificationsService.showError(failure);
            else work.tell(ErrorModel.safeCast(failure));
            return 'refused';
          }
          // Someone who waits gets a notice for a long period and the file for a short one.
          // Someone who has left gets only a notice: for a short period it says that the statement
          // is ready in the history, and no file opens over whatever they are doing now.
          if (isAwaited() && isLong) NotificationsService.showSuccess(preparedLater);
          else if (isAwaited()) this.print(Result, false, statement);
          else work.tell(isLong ? preparedLater : 'Выписка готова. Скачайте её в истории выписок');
          // Depends on the period alone, so a short period yields 'ready' even if the user has
          // left and no file was opened.
          return isLong ? 'preparing' : 'ready';
        }),
      ),
    );
  }

  /** For a long period the bank prepares the file later, so there is only a notice. */
  override createAndDownloadStatement(model: HistoryAccountStatementsItemModel): void {
    // Needs no error handler, since a refused order arrives as a value. Unlike `order`, it doesn't
    // ask whether the user is still waiting, so a short period opens the file in any case.
    this.createAndPrintStatement(model).subscribe(({ ErrorModel: failure, IsSuccess, Result }) => {
      if (!IsSuccess) NotificationsService.showError(failure);
      else if (isDateOverQuater(model.DateBegin, model.DateEnd)) NotificationsService.showSuccess(preparedLater);
      else this.print(Result, false, model);
    });
  }

  override createAndSendToEmailtStatement(model: HistoryAccountStatementsItemModel): void {
    this.createAndPrintStatement(model).subscribe(({ ErrorModel: failure, IsSuccess, Result }) => {
      // The id from the new order is needed before anything can be emailed. `filter(Boolean)`
      // drops the empty parts that `split` leaves: 'a,,b' gives 'a' and 'b', and an empty field
      // gives an empty list instead of one blank address.
      if (IsSuccess) this.sendToEmail(Result, model.Email.split(',').filter(Boolean), model.clientId);
      else NotificationsService.showError(failure);
    });
  }

  override sendToEmail(id = '', emails?: string[], clientId?: string): void {
    this._statements.sendToEmail(id, emails, clientId).subscribe({
      // The notice treats a missing list and an empty one alike and then speaks of the user's own
      // address. Otherwise it lists the addresses, so two of them appear joined by a comma.
      next: () =>
        this._modals.showSuccess(
          emails?.length
            ? `${this._translate.instant('Выписка отправлена на')} ${emails.join(', ')}`
            : 'Выписка отправлена на вашу электронную почту',
        ),
      error: (failure) => this._modals.showError(failure),
    });
  }

  /** `statement` may also be the id of the company that owns it. On the phone the user can open the file or share it. */
  override print(id = '', _watch?: unknown, statement?: HistoryAccountStatementsItemModel | string): void {
    // A statement supplies both the company and the name of the file. If only the id of a company
    // is given, as from the 'print' action, that id is used and the file is exported without a
    // name from here.
    const known = typeof statement === 'object' ? statement : undefined;
    const clientId = known ? known.clientId : (statement as string | undefined);
    this._files.exportUrlFile(this._statements.getFileUrl(id), known && this._nameFile(known), clientId);
  }

  /**
   * Passes the whole statement and not just its id, so that `print` can name the file.
   */
  override download(model: HistoryAccountStatementsItemModel): void {
    this.print(model.Id, false, model);
  }

  override watch(model: HistoryAccountStatementsItemModel): void {
    this.print(model.Id, true, model);
  }

  /** Saves the claim, has it signed and sends it. The claim is deleted when the user cancels. */
  override sendClaimToChangeDescription(claim: ChangePurposeClaim): Observable<DocumentOutcome> {
    // `tap` stands before the signing, so it shows only failures to save. It doesn't swallow them:
    // the subscriber receives the error too, and the signing never starts.
    return forThisPage(this._selfCollection.save(claim)).pipe(
      tap({ error: (failure) => this._modals.showError(failure) }),
      switchMap((identity) => this._documents.signAndSend(identity, true)),
    );
  }

  /**
   * The extension follows from the statement's format, and the first word from the user's
   * language.
   */
  private _nameFile({ AccNumbers, Format, PeriodDate }: HistoryAccountStatementsItemModel): string {
    return nameStatement(this._translate.instant('Выписка'), AccNumbers, PeriodDate, getFileExtension(Format));
  }
}
