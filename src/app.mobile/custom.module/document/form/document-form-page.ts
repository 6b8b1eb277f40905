import { Directive, inject, Injector } from '@angular/core';
import { finalize, Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { asWholeDialogue } from 'corvane/core/modals/whole-dialogue';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { describeAwaitingOthers, describeLeftUnsigned, describeOutcome, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { SuccessSendModel } from 'corvane/mobile/document-success/document-success-send.component';
import { ProductService } from 'corvane/products/core/product.service';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import { KeptFormPage } from 'src/app.mobile/shared/kept-form.page';
import { DocumentEndingService } from '../document-ending.service';

/** What a page asks of its manager, which may drive several forms of other kinds behind the page's own. */
type FormManager<TForm extends DocumentCreateFormViewModel> = Pick<
  DocumentFormManagerService<TForm>,
  'applyAction' | 'initialize' | 'outcome'
> &
  Partial<Pick<DocumentFormManagerService<TForm>, 'isAwaitingOthers' | 'isLeftUnsigned' | 'successOrderMessage'>>;

/**
 * A page with the form of a document, from what it starts from to what has become of it. A subclass makes the form and calls
 * `initialize` in `ngOnInit`; its template puts the form into an `app-form-page`, which draws the rest.
 */
@Directive()
export abstract class DocumentFormPage<
  TForm extends DocumentCreateFormViewModel,
  TConfig extends DocumentFormConfig = DocumentFormConfig,
> extends KeptFormPage<TForm> {
  /** Why there is no form: something that it needs to know could not be read. */
  failure = '';
  /** Grows with each attempt to send an unfinished form: the page then shows the first field that is wrong. */
  attempts = 0;

  /** What the user reads at the end, where the feature has words of its own. */
  protected readonly notices: Partial<Record<DocumentOutcome, string>> = {};
  /** A notice is enough, unless something can be made good from the claim's result. */
  protected readonly isShortEnd: boolean = false;
  /** Where the user goes on once they have read what has become of a claim; otherwise they are back where they came from. */
  protected readonly nextPage?: unknown[];

  private _config!: TConfig;
  private _isPrepared = false;
  private _preparing?: Subscription;
  private readonly _notices = inject(CompanyNoticesService);
  private readonly _injector = inject(Injector);

  constructor(
    protected readonly _formManager: FormManager<TForm>,
    protected readonly _ending: DocumentEndingService,
    private readonly _modalService: IModalService,
    protected readonly _routingState: RoutingState,
    protected readonly _goBack: GoBackService,
  ) {
    super();
  }

  /** The form's work is under way. */
  get actionApplied(): boolean {
    return !!this.Model?.isUnderWay;
  }

  /** Of a form in several steps. */
  get currentStep(): number {
    return this.Model?.currentStep ?? 1;
  }
  set currentStep(step: number) {
    if (this.Model) this.Model.currentStep = step;
  }

  protected abstract createForm(): TForm;

  override ngOnDestroy(): void {
    this._preparing?.unsubscribe();
    super.ngOnDestroy();
  }

  /**
   * Shows the form that waits for its user here, or a new one. What another page has prepared (`isPrepared`) begins a form of its
   * own, and waits like something typed: nobody can find it again. Without a configuration it tries the last one again.
   */
  initialize(config: TConfig = this._config, isPrepared = this._isPrepared): void {
    this._config = config;
    this._isPrepared = isPrepared;
    this.failure = '';
    this._preparing?.unsubscribe();
    if (!isPrepared && this.resume()) return;
    this.clear();
    this._preparing = this._formManager.initialize(this.createForm(), config).subscribe({
      next: (model) => {
        this.show(model);
        if (isPrepared) model.markAsFilled();
        this._isPrepared = false;
      },
      error: (error) => this.fail(ErrorModel.safeCast(error)),
    });
  }

  /** The document goes its way also when the user leaves the page meanwhile, or the company. */
  toAction(action: string): void {
    const model = this.Model;
    if (!model || model.isUnderWay) return;
    if (!this.canApply(model, action)) {
      model.markAsTouched();
      this.attempts++;
      return;
    }
    model.isUnderWay = true;
    const work = this._notices.follow();
    asWholeDialogue(this._formManager.applyAction(model, action, true))
      .pipe(finalize(() => (model.isUnderWay = false)))
      .subscribe({
        next: () => {
          if (work.isOver()) return;
          const { outcome } = this._formManager;
          // Its user may have come back to the form on another page.
          const page = (this._drafts.getPage(model) as this | undefined) ?? this;
          if (outcome === 'cancelled') {
            if (work.isHere() && page._page.isHere) page.giveUp();
            return;
          }
          this._drafts.end(model);
          // No page of another company shows the document.
          if (work.isHere()) page.finish(model, outcome);
          else work.tell(this._describe(model, outcome));
          work.act(() => this.followUp(model, outcome, work));
        },
        error: (failure) => {
          // Whoever is elsewhere finds it as they have left it.
          model.markAsFilled();
          if (work.isHere()) this._modalService.showError(failure);
          else work.tell(ErrorModel.safeCast(failure));
        },
      });
  }

  toBack(): void {
    this._routingState.toBack();
  }

  /** "Отмена" is the arrow. */
  showAlert(): void {
    this._goBack.pressArrow();
  }

  /** A form that has waited shows what its accounts hold now. */
  protected override resume(): boolean {
    if (!super.resume()) return false;
    const form = this.Model!;
    this._preparing = this._injector
      .get(ProductService)
      .getList()
      .subscribe({ next: ({ AllProducts }) => form.renewProducts(AllProducts), error: () => undefined });
    return true;
  }

  /** An unfinished form stays, and shows what is missing. */
  protected canApply({ Form }: TForm, _action?: string): boolean {
    return !Form.invalid;
  }

  /** There is no form: the page says why, and offers to try again. */
  protected fail({ ErrorText }: ErrorModel): void {
    this.failure = ErrorText || 'Не удалось открыть форму';
  }

  /** The page may be gone by then: what depends on the form asks the one that is given. */
  protected getNotice(outcome: DocumentOutcome, _model: TForm): string | undefined {
    return this.notices[outcome];
  }

  /** What a claim's result says in words of the feature's own. */
  protected getResult(model: TForm, outcome: DocumentOutcome): SuccessSendModel {
    const title = this.getNotice(outcome, model);
    return title ? { title } : {};
  }

  /** The user has cancelled the signature; the form stays for another try. */
  protected giveUp(): void {}

  /**
   * The document is made: does what must be done whatever page the user is on by now, and whatever company they work for. Requests
   * that begin here go out for the document's company; those that follow an answer do so in `work.act`, and `work.tell` gives news.
   */
  protected followUp(_model: TForm, _outcome: DocumentOutcome, _work: CompanyWork): void {}

  /** The document is made: tells the user, and leads them on. Whatever else is to be done belongs into `followUp`. */
  protected finish(model: TForm, outcome: DocumentOutcome): void {
    const notice = this._describe(model, outcome);
    // Who has gone elsewhere meanwhile is told, and stays there.
    if (!this._page.isHere) return NotificationsService.showMessage(notice);
    if (!this.isShortEnd || outcome === 'not_sent' || outcome === 'unknown') {
      this._ending.show(model.toIdentity(), outcome, notice, () => this.getResult(model, outcome)).subscribe(() => this.leave());
      return;
    }
    this._modalService.showSuccess(notice);
    this.leave();
  }

  /** The user has read what has become of the document. */
  protected leave(): void {
    if (this.nextPage) this._ending.goOn(this._page, this.nextPage);
    else if (this._page.isHere) this.toBack();
  }

  /** Ends a form whose next page says all there is to know. Who has gone elsewhere meanwhile is told, and stays there. */
  protected tellAndGoOn(notice: string, route: unknown[], queryParams?: Record<string, unknown>): void {
    NotificationsService.showMessage(notice);
    this._ending.goOn(this._page, route, queryParams);
  }

  /** The first of several signatures has sent nothing yet, whatever the feature calls it. */
  protected _describe(model: TForm, outcome: DocumentOutcome): string {
    const isClaim = getDocumentKind(model.DocType)?.isClaim;
    const { isAwaitingOthers, isLeftUnsigned, successOrderMessage } = this._formManager;
    if (isAwaitingOthers) return describeAwaitingOthers(isClaim);
    if (isLeftUnsigned) return describeLeftUnsigned(isClaim);
    return this.getNotice(outcome, model) ?? successOrderMessage ?? describeOutcome(outcome, isClaim);
  }
}
