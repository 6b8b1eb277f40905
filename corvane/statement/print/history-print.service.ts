/*
 * Carries a statement order from the form's window to the files. `openHistoryPrintModal` notes the
 * options of this opening, lets `initialize` load accounts, organization and settings into a form,
 * and shows the window once that form is ready. A submit goes through `_print`, which orders the
 * statement, checks a single file for documents and then hands over files or shows an error.
 * Closing the window ends its listeners but not an order under way, whose file still arrives.
 * `openOnlyLoadingModal` serves callers that download by themselves, and `submit` orders without a
 * window.
 */
import { HttpHeaders } from '@angular/common/http';
import { Inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, forkJoin, map, Observable, of, Subject, Subscription, switchMap, takeUntil } from 'rxjs';

import { answerToTap } from 'corvane/core/application/back/answer-to-tap';
import { AuthorizedRequestService } from 'corvane/core/http-requests/authorized-request.service';
import { ErrorModel, isErrorBody } from 'corvane/core/http-requests/models/error.model';
import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { IModalService, MessageLayerRef } from 'corvane/core/modals/i-modal.service';
import { formatDateTostring } from 'corvane/core/utils/date-format.utils';
import { tryParseJson } from 'corvane/core/utils/string.utils';
import { HistoryCorporateService, StatementSettingDto } from 'corvane/history/history-corporate.service';
import type { HistoryPrintModel } from 'corvane/history/statements/history-print.model';
import { joinCompanyKeys } from 'corvane/history/statements/name-companies';
import { PrintStatementsTypeEnum } from 'corvane/history/statements/print-types';
import {
  PrintStatementsSettingsKeysEnum,
  StatementDepthConditionsModel,
} from 'corvane/history/statements/statement-depth-conditions.model';
import { readFileName } from 'corvane/mobile/file-share/file-name.utils';
import { FileShareService } from 'corvane/mobile/file-share/file-share.service';
import { AccountService } from 'corvane/products/accounts/account.service';
import type { AccountModel } from 'corvane/products/core/models/account.model';
import { AccountTypes } from 'corvane/products/core/models/account-types.enum';
import { ProductService } from 'corvane/products/core/product.service';
import { ProductListItemViewModel } from 'corvane/products/products-list/components/product-list-item.view-model';
import { nameStatement } from 'corvane/statement/name-statement';
import { StatementModuleOptions } from 'corvane/statement/options/statement-module.options';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import type { HistoryPrintFormViewModel } from './history-print-form.view-model';
import { HISTORY_PRINT_OPTIONS, HistoryPrintOptions, PrintModalContent, PrintModalRun } from './history-print.options';

type FormFactory = () => HistoryPrintFormViewModel | null | undefined;

const noDocuments = 'Нет документов за выбранный период';

/** Orders a statement in a window over the page, and gives its files to the user. */
@Injectable()
export class HistoryPrintService {
  /**
   * Shared by `getSourceProductList`, `_isForCards`, `findSettings` and `initialize`, and replaced
   * at each opening. Code that calls those members directly works with the options of the latest
   * opening, or with none before the first.
   */
  private _printOptions: PrintModalRun = {};

  constructor(
    protected readonly _products: ProductService,
    private readonly _history: HistoryCorporateService,
    private readonly _modals: IModalService,
    private readonly _user: UserCorporateService,
    @Inject(HISTORY_PRINT_OPTIONS) private readonly _options: HistoryPrintOptions,
    protected readonly _request: AuthorizedRequestService,
    private readonly _accounts: AccountService,
    private readonly _files: FileShareService,
    private readonly _translate: TranslateService,
  ) {}

  /** The accounts that the form offers. */
  get getSourceProductList(): Observable<AccountModel[]> {
    // For card statements the accounts are cut down to SPECIAL_CARD; for other types, or with no
    // type, each account is offered.
    const isOffered = ({ Type }: AccountModel) => !this._isForCards || Type === String(AccountTypes.SPECIAL_CARD);
    return this._accounts.getAccounts().pipe(map((accounts) => accounts.filter(isOffered)));
  }

  private get _isForCards(): boolean {
    const { type } = this._printOptions;
    return type === PrintStatementsTypeEnum.AccCards || type === PrintStatementsTypeEnum.Cards;
  }

  openHistoryPrintModal(
    model: HistoryPrintModel | null | undefined,
    selected: boolean,
    factory: FormFactory,
    cssClass?: string | null,
    printOptions: PrintModalRun = {},
  ): void {
    this._printOptions = printOptions;
    const container = this._modals.showModal<PrintModalContent>(this._options.component);
    const content = container.InnerComponent.instance;
    const notice = new LoadingNotice(this._modals);
    // `Subscription.EMPTY` is already closed, so `print.closed` is true until an order starts and
    // again after it ends. The submit listener uses this to ignore a second click, and the cancel
    // listener to decide whether a notice is needed.
    let print = Subscription.EMPTY;
    const closed = new Subject<void>();
    // Only once, as the container may show another window by then.
    const close = () => {
      // `next` ends the listeners bound by `takeUntil(closed)`, and `unsubscribe` sets the flag
      // tested here. Both come before `container.close()`, so an `onClose` that it causes finds
      // nobody listening. A `next` on the unsubscribed subject would throw, which the early return
      // prevents.
      if (closed.closed) return;
      closed.next();
      closed.unsubscribe();
      container.close();
    };
    content.openedFromModal = true;
    printOptions.closed?.pipe(takeUntil(closed)).subscribe(close);
    container.onClose.pipe(takeUntil(closed)).subscribe(close);
    content.cancel.pipe(takeUntil(closed)).subscribe(() => {
      // The order isn't tied to `closed`, so hiding the window leaves it running. The notice stays
      // until the subscriber of `_print` removes it.
      if (StatementModuleOptions.Instance.IsShowPrintLoadingModal && !print.closed) notice.show();
      close();
    });
    answerToTap(this.initialize(model, selected, factory))
      .pipe(takeUntil(closed))
      .subscribe({
        next: (form) => {
          form.getControl('DateRange')?.setOptions({ format: 'DD.MM.YYYY' });
          // Set before the window opens, so the form is there from the start. The `complete`
          // handler also reads it to tell whether a form ever arrived.
          content.Model = form;
          content.submit.pipe(takeUntil(closed)).subscribe({
            next: () => {
              // `_print` yields after failures and for an invalid form too, so the notice is
              // removed in those cases as well.
              if (print.closed) print = this._print(form, close).subscribe(() => notice.close());
            },
            error: () => {
              notice.close();
              close();
            },
          });
          void container.open(cssClass ?? 'modal_large modal_size-l');
        },
        // The user has gone to another page before the window could open.
        complete: () => content.Model || close(),
        // The window isn't open yet, so it can't show the failure.
        error: (failure) => {
          close();
          this._modals.showError(failure);
        },
      });
  }

  initialize(model: HistoryPrintModel | null | undefined, selected: boolean, factory: FormFactory): Observable<HistoryPrintFormViewModel> {
    // `defer` makes the factory run at subscription and turns the exception for a missing form
    // into an error of the stream, which the opening code shows to the user.
    return defer(() => {
      const form = factory();
      if (!form) throw new Error('Not implemented factory PrintViewModel');
      // Waits until the three sources have completed; if one fails or ends without a value, no
      // form comes out. `accounts` is null when the model brings its own products, and the mapping
      // below uses that to tell the two cases apart.
      return forkJoin({
        accounts: model?.Products ? of(null) : this.getSourceProductList,
        organization: this._user.getOrganization(),
        settings: this._history.getStatementSetup(),
      }).pipe(
        map(({ accounts, organization, settings }) => {
          const { type } = this._printOptions;
          const products = (accounts ?? model?.Products ?? []).map((product) => new ProductListItemViewModel(product));
          const kind = accounts ? type || PrintStatementsTypeEnum.AccCards : type;
          const cards = accounts ? accounts.flatMap(({ Cards }) => Cards) : model?.Cards;
          const depth = new StatementDepthConditionsModel(this.findSettings(settings));
          // `fromModel` sets controls that `initialize` creates, so it comes second, and its
          // choice replaces the ticks from `selected`.
          form.initialize(products, organization?.FullName, kind, cards, selected, depth);
          if (model?.Products) form.fromModel(model);
          return form;
        }),
      );
    });
  }

  findSettings(settings: StatementSettingDto[]): StatementSettingDto | undefined {
    const { AccCards, AccNumbers } = PrintStatementsSettingsKeysEnum;
    return settings.find(({ name }) => name === (this._isForCards ? AccCards : AccNumbers));
  }

  submit(form: HistoryPrintFormViewModel): void {
    this._print(form).subscribe();
  }

  /** The result is false when the bank has no documents for the statement. The options may skip this check. */
  checkStatementBeforeDownload(url?: string, clientIds?: string): Observable<OperationFunctionResultModel<boolean>> {
    // Returned untouched when there is no url; `_print` then shows the error that the bank sent
    // with its answer.
    const result = new OperationFunctionResultModel<boolean>();
    if (!url) return of(result);
    return this._history.checkStatementBeforeDownload(url, clientIds).pipe(
      map(({ Data }) => {
        // An error may come as text, so a string is parsed first. Documents are then judged by the
        // raw `Data`: '' gives a Result of false and so the message that there are none, while {}
        // gives true.
        const body = typeof Data === 'string' ? tryParseJson(Data) : Data;
        if (isErrorBody(body)) return result.error(new ErrorModel(body));
        return result.result(Data !== '' && Data !== null && Data !== undefined);
      }),
      catchError((failure) => of(result.error(ErrorModel.safeCast(failure)))),
    );
  }

  /** Opens a window with only the loader, for a download that the caller makes. The caller emits `submit` when it is over. */
  openOnlyLoadingModal(): Observable<PrintModalContent> {
    const container = this._modals.showModal<PrintModalContent>(this._options.component);
    const content = container.InnerComponent.instance;
    const notice = new LoadingNotice(this._modals);
    const over = new Subject<void>();
    let isOpen = true;
    // Only once, as the container may show another window by then.
    const close = () => {
      if (isOpen) container.close();
      isOpen = false;
    };
    content.showLoading = true;
    // Hiding the window leaves the submit listener alive, because its later signal is what removes
    // the notice.
    content.cancel.pipe(takeUntil(over)).subscribe(() => {
      notice.show();
      close();
    });
    content.submit.pipe(takeUntil(over)).subscribe(() => {
      // Ends both listeners first, so a repeated submit does nothing and a late cancel can't bring
      // the notice back.
      over.next();
      notice.close();
      close();
    });
    void container.open(undefined, { sizeModal: 's' });
    return of(content);
  }

  /** Saves the file. If the server answers with an error instead, the user sees it and nothing is saved. */
  download(url: string, fileName = 'file'): void {
    this.downloadResponse(url, fileName);
  }

  downloadResponse(url: string, fileName = 'file', clientIds?: string): void {
    this._files.exportUrlFile(url, fileName, clientIds);
  }

  getFileName(headers?: HttpHeaders | null): string | undefined {
    return readFileName(headers);
  }

  /**
   * Completes when the file can be downloaded, or when the user has been told why not. On the phone the file opens in a window of its
   * own, so `makeRoom` closes the form's window first.
   */
  private _print(form: HistoryPrintFormViewModel, makeRoom: () => void = () => {}): Observable<void> {
    // The checks run at subscription. A form that is loading or invalid yields immediately without
    // an order, so a subscriber gets its value here too.
    return defer(() => {
      if (form.Loading) return of(undefined);
      if (form.Form.invalid) {
        form.markAsTouched();
        return of(undefined);
      }
      // Taken once, before the wait: the order, the company keys and the file name all come from
      // this model.
      const model = form.toModel();
      form.Loading = true;
      this._modals.showSuccess('Выписка формируется. Ожидайте', 'Новое сообщение от банка');
      return this._history.printStatements(model).pipe(
        switchMap(({ error, url }) => {
          const clientIds = joinCompanyKeys(model.Products);
          // Several addresses are handed over without the check for documents, and share the name
          // `file` with the model's format.
          if (Array.isArray(url)) {
            return of(() => {
              makeRoom();
              this._files.exportUrlFiles(url.map((address) => ({ url: address, fileName: `file.${model.getFormat()}`, clientIds })));
            });
          }
          return this.checkStatementBeforeDownload(url, clientIds).pipe(
            map(({ ErrorModel: refusal, IsSuccess, Result }) => () => {
              if (!IsSuccess) return this._modals.showError(refusal ?? error);
              if (!Result) return this._modals.showError(noDocuments);
              makeRoom();
              this.downloadResponse(url ?? '', this._nameFile(model), clientIds);
            }),
          );
        }),
        catchError((failure) => of(() => this._modals.showError(failure))),
        map((finish) => {
          // Each outcome arrives here as a function, a failure included, so Loading is reset in
          // one place, before a file or a message appears.
          form.Loading = false;
          finish();
        }),
      );
    });
  }

  private _nameFile(model: HistoryPrintModel): string {
    const { From, To } = model.DateRange;
    // The Set drops a repeated day: 3 May to 3 May gives one date, and 1 May to 3 May gives two
    // joined by ' - '.
    const period = [...new Set([From, To].map((day) => formatDateTostring(day)))].join(' - ');
    const accounts = model.Products.map(({ Number }) => Number);
    return nameStatement(this._translate.instant('Выписка'), accounts, period, model.getFormat());
  }
}

/** The notice that replaces a hidden window while the statement is being prepared. */
class LoadingNotice {
  private _layer?: MessageLayerRef;

  constructor(private readonly _modals: IModalService) {}

  show(): void {
    // `??=` keeps a layer that is already shown, so a second call doesn't stack another.
    this._layer ??= this._modals.showStatic(StatementModuleOptions.Instance.PrintLoadingText);
  }

  close(): void {
    this._layer?.instance.closeLayer?.();
    this._layer = undefined;
  }
}
