import { ChangeDetectorRef, Directive, ElementRef, inject, Injector, OnDestroy, OnInit } from '@angular/core';
import { finalize, Subscription } from 'rxjs';

import { DraftPage, Drafts } from 'corvane/core/application/back/drafts';
import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { describeAwaitingOthers, describeOutcome, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { SuccessSendModel } from 'corvane/mobile/document-success/document-success-send.component';
import { ProductService } from 'corvane/products/core/product.service';
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import { DocumentEndingService } from '../document-ending.service';

/** What a page asks of its manager, which may drive several forms of other kinds behind the page's own. */
type FormManager<TForm extends DocumentCreateFormViewModel> = Pick<
  DocumentFormManagerService<TForm>,
  'applyAction' | 'initialize' | 'outcome'
> &
  Partial<Pick<DocumentFormManagerService<TForm>, 'isAwaitingOthers' | 'successOrderMessage'>>;

/**
 * A page with the form of a document, from what it starts from to what has become of it. A subclass makes the form and calls
 * `initialize` in `ngOnInit`; its template puts the form into an `app-form-page`, which draws the rest.
 *
 * The form outlives the page: `Drafts` keeps it while its user looks elsewhere. So whatever belongs to the form stands in its view
 * model, and what the page does for it in `follow`. `ngOnInit` runs again when the user comes back to a page that has stayed alive.
 */
@Directive()
export abstract class DocumentFormPage<TForm extends DocumentCreateFormViewModel, TConfig extends DocumentFormConfig = DocumentFormConfig>
  implements DraftPage, OnInit, OnDestroy
{
  /** The form, once it can be filled in. */
  Model?: TForm;
  /** Why there is no form: something that it needs to know could not be read. */
  failure = '';
  /** Grows with each attempt to send an unfinished form: the page then shows the first field that is wrong. */
  attempts = 0;

  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** What the user reads at the end, where the feature has words of its own. */
  protected readonly notices: Partial<Record<DocumentOutcome, string>> = {};
  /** A notice is enough, unless something can be made good from the claim's result. */
  protected readonly isShortEnd: boolean = false;
  /** Where the user goes on once they have read what has become of a claim; otherwise they are back where they came from. */
  protected readonly nextPage?: unknown[];
  protected readonly _drafts = inject(Drafts);

  private _config!: TConfig;
  private _isPrepared = false;
  private _preparing?: Subscription;
  private _following?: Subscription;
  private readonly _view = inject(ChangeDetectorRef);
  private readonly _notices = inject(CompanyNoticesService);
  private readonly _injector = inject(Injector);

  constructor(
    protected readonly _formManager: FormManager<TForm>,
    protected readonly _ending: DocumentEndingService,
    private readonly _modalService: IModalService,
    protected readonly _routingState: RoutingState,
    protected readonly _goBack: GoBackService,
  ) {
    this._drafts.addPage(this);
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

  /** The user is on this page. */
  protected get isHere(): boolean {
    return this._drafts.isHere(this);
  }

  protected abstract createForm(): TForm;

  /** Reads from the address what the form starts from, and calls `initialize`. */
  abstract ngOnInit(): void;

  ngOnDestroy(): void {
    this._preparing?.unsubscribe();
    this._following?.unsubscribe();
    this._drafts.removePage(this);
  }

  comeBack(): void {
    if (this.Model && !this._drafts.has(this.Model)) this._clear();
    this.ngOnInit();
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
    this._clear();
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
    this._formManager
      .applyAction(model, action, true)
      .pipe(finalize(() => (model.isUnderWay = false)))
      .subscribe({
        next: () => {
          if (work.isOver()) return;
          const { outcome } = this._formManager;
          // Its user may have come back to the form on another page.
          const page = (this._drafts.getPage(model) as this | undefined) ?? this;
          if (outcome === 'cancelled') {
            if (work.isHere() && page.isHere) page.giveUp();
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

  async showAlert(): Promise<void> {
    if (!(await this._goBack.showLostDataAlertByPromise())) return;
    this._drafts.giveUp();
    this.toBack();
  }

  /** Shows the form that waits for its user here, if any. */
  protected resume(): boolean {
    const waiting = this._drafts.find(this) as TForm | undefined;
    if (waiting !== this.Model) this._clear();
    if (!waiting) return false;
    if (!this.Model) this.show(waiting);
    this._renewBalances(waiting);
    return true;
  }

  /** The page shows this form from now on. */
  protected show(form: TForm): void {
    this.Model = form;
    this._drafts.show(form, this);
    this._following = this.follow(form);
  }

  /** What the page does for the form as long as it shows it. */
  protected follow(_form: TForm): Subscription | undefined {
    return undefined;
  }

  /** The form gives way to another one, whatever has been typed. */
  protected beginAnew(): void {
    if (this.Model) this._drafts.end(this.Model);
    this._clear();
    this.ngOnInit();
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
    if (!this.isHere) return NotificationsService.showMessage(notice);
    if (!this.isShortEnd || outcome === 'not_sent' || outcome === 'unknown') {
      this._ending.show(model.toIdentity(), outcome, notice, () => this.getResult(model, outcome)).subscribe(() => this.leave());
      return;
    }
    this._modalService.showSuccess(notice);
    this.leave();
  }

  /** The user has read what has become of the document. */
  protected leave(): void {
    if (this.nextPage) this._ending.goOn(this.nextPage);
    else this.toBack();
  }

  /** Ends a form whose next page says all there is to know. Who has gone elsewhere meanwhile is told, and stays there. */
  protected tellAndGoOn(notice: string, route: unknown[], queryParams?: Record<string, unknown>): void {
    NotificationsService.showMessage(notice);
    if (this.isHere) this._ending.goOn(route, queryParams);
  }

  /** The first of several signatures has sent nothing yet, whatever the feature calls it. */
  protected _describe(model: TForm, outcome: DocumentOutcome): string {
    const isClaim = getDocumentKind(model.DocType)?.isClaim;
    const { isAwaitingOthers, successOrderMessage } = this._formManager;
    if (isAwaitingOthers) return describeAwaitingOthers(isClaim);
    return this.getNotice(outcome, model) ?? successOrderMessage ?? describeOutcome(outcome, isClaim);
  }

  /** The kit doesn't draw pages that are hidden: the fields of the former form have yet to go. */
  private _clear(): void {
    this._following?.unsubscribe();
    if (!this.Model) return;
    this.Model = undefined;
    this._view.detectChanges();
  }

  /** A form that has waited shows what its accounts hold now. */
  private _renewBalances(form: TForm): void {
    this._preparing = this._injector
      .get(ProductService)
      .getList()
      .subscribe({ next: ({ AllProducts }) => form.renewProducts(AllProducts), error: () => undefined });
  }
}
