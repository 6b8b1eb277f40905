import { Directive, inject, OnDestroy } from '@angular/core';
import { finalize, Subject, takeUntil } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { describeAwaitingOthers, describeOutcome, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
import { DocumentEndingService } from '../document-ending.service';

/** What a page asks of its manager, which may drive several forms of other kinds behind the page's own. */
type FormManager<TForm extends DocumentCreateFormViewModel> = Pick<
  DocumentFormManagerService<TForm>,
  'applyAction' | 'initialize' | 'outcome' | 'unsubscribeFromChanges'
> &
  Partial<Pick<DocumentFormManagerService<TForm>, 'isAwaitingOthers'>>;

/**
 * A page with the form of a document, from what it starts from to what has become of it. A subclass makes the form and calls
 * `initialize`; its template puts the form into a `document-form-frame`, which draws the rest.
 */
@Directive()
export abstract class DocumentFormPage<
  TForm extends DocumentCreateFormViewModel,
  TConfig extends DocumentFormConfig = DocumentFormConfig,
> implements OnDestroy {
  /** The form, once it can be filled in. */
  Model?: TForm;
  /** Why there is no form: something that it needs to know could not be read. */
  failure = '';
  actionApplied = false;
  /** Grows with each attempt to send an unfinished form: the page then shows the first field that is wrong. */
  attempts = 0;
  /** Of a form in several steps. */
  currentStep = 1;

  /** What the user reads at the end, where the feature has words of its own. */
  protected readonly notices: Partial<Record<DocumentOutcome, string>> = {};
  /** Where the user goes on once they have read what has become of a claim; otherwise they are back where they came from. */
  protected readonly nextPage?: unknown[];

  private _config!: TConfig;
  private readonly _left = new Subject<void>();
  private readonly _notices = inject(CompanyNoticesService);

  constructor(
    protected readonly _formManager: FormManager<TForm>,
    protected readonly _ending: DocumentEndingService,
    private readonly _modalService: IModalService,
    protected readonly _routingState: RoutingState,
    protected readonly _goBack: GoBackService,
  ) {}

  protected abstract createForm(): TForm;

  ngOnDestroy(): void {
    this.dropForm();
  }

  /** Without a configuration it tries the last one again. */
  initialize(config: TConfig = this._config): void {
    this._config = config;
    this.failure = '';
    this._formManager
      .initialize(this.createForm(), config)
      .pipe(takeUntil(this._left))
      .subscribe({
        next: (model) => (this.Model = model),
        error: (error) => this.fail(ErrorModel.safeCast(error)),
      });
  }

  /** The document goes its way also when the user leaves the page meanwhile, or the company. */
  toAction(action: string): void {
    const model = this.Model;
    if (!model || this.actionApplied) return;
    if (!this.canApply(model, action)) {
      model.markAsTouched();
      this.attempts++;
      return;
    }
    const obstacle = model.getObstacle(action);
    if (obstacle) return this._modalService.showError(obstacle);
    this.actionApplied = true;
    const work = this._notices.follow();
    this._formManager
      .applyAction(model, action, true)
      .pipe(finalize(() => (this.actionApplied = false)))
      .subscribe({
        next: () => {
          const { outcome } = this._formManager;
          if (outcome === 'cancelled') return work.isHere() && this.giveUp();
          if (work.isHere()) return this.finish(model, outcome);
          // No page of another company shows the document, and no list of it takes what the form knew.
          work.tell(this._describe(model, outcome));
        },
        error: (failure) => (work.isHere() ? this._modalService.showError(failure) : work.tell(ErrorModel.safeCast(failure))),
      });
  }

  toBack(): void {
    this._routingState.toBack();
  }

  async showAlert(): Promise<void> {
    if (await this._goBack.showLostDataAlertByPromise()) this.toBack();
  }

  protected dropForm(): void {
    this._left.next();
    if (!this.Model) return;
    this._formManager.unsubscribeFromChanges();
    this.Model.unsubscribeFromChanges();
    this.Model = undefined;
  }

  /** An unfinished form stays, and shows what is missing. */
  protected canApply({ Form }: TForm, _action?: string): boolean {
    return !Form.invalid;
  }

  /** There is no form: the page says why, and offers to try again. */
  protected fail({ ErrorText }: ErrorModel): void {
    this.failure = ErrorText || 'Не удалось открыть форму';
  }

  protected getNotice(outcome: DocumentOutcome): string | undefined {
    return this.notices[outcome];
  }

  /** The user has cancelled the signature; the form stays for another try. */
  protected giveUp(): void {}

  /** The document is made. The page may be gone before the user has read of it: what is still to be done must outlive it. */
  protected finish(model: TForm, outcome: DocumentOutcome): void {
    const title = this.getNotice(outcome);
    const notice = this._describe(model, outcome);
    // Who has gone elsewhere meanwhile is told, and stays there.
    if (!this.Model) NotificationsService.showMessage(notice);
    else this._ending.show(model.toIdentity(), outcome, notice, () => (title ? { title } : {})).subscribe(() => this.leave());
  }

  /** The user has read what has become of the document. */
  protected leave(): void {
    if (this.nextPage) this._ending.goOn(this.nextPage);
    else this.toBack();
  }

  /** Ends a form whose next page says all there is to know. Who has gone elsewhere meanwhile is told, and stays there. */
  protected tellAndGoOn(notice: string, route: unknown[], queryParams?: Record<string, unknown>): void {
    NotificationsService.showMessage(notice);
    if (this.Model) this._ending.goOn(route, queryParams);
  }

  /** The first of several signatures has sent nothing yet, whatever the feature calls it. */
  protected _describe({ DocType }: TForm, outcome: DocumentOutcome): string {
    const isClaim = getDocumentKind(DocType)?.isClaim;
    if (this._formManager.isAwaitingOthers) return describeAwaitingOthers(isClaim);
    return this.getNotice(outcome) ?? describeOutcome(outcome, isClaim);
  }
}
