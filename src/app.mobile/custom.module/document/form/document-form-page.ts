import { Directive, inject, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { finalize, of, Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isLostAnswer } from 'corvane/core/http-requests/until-answered';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { asWholeDialogue } from 'corvane/core/modals/whole-dialogue';
import { DocumentCreateFormViewModel } from 'corvane/document/form/document-create-form.view-model';
import { DocumentFormConfig } from 'corvane/document/form/document-form-manager-base.service';
import { DocumentFormManagerService } from 'corvane/document/form/document-form-manager.service';
import { describeAwaitingOthers, describeLeftUnsigned, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { SuccessSendModel } from 'corvane/mobile/document-success/document-success-send.component';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { CompanyWork } from 'corvane/user/company-notices.service';
import { KeptFormPage } from 'src/app.mobile/custom.module/document/form/kept-form.page';

/** The parts of a form manager that a page uses. A manager may also serve forms of other types, so only these parts are typed. */
type FormManager<TForm extends DocumentCreateFormViewModel> = Pick<DocumentFormManagerService<TForm>, 'applyAction' | 'initialize'>;

/**
 * The base of pages with a document's form, from its initial data to the result. A subclass creates the form, and says in
 * `getConfig` what else it starts from. Its template puts the form into an `app-form-page`, which draws the rest.
 */
@Directive()
export abstract class DocumentFormPage<TForm extends DocumentCreateFormViewModel, TConfig extends DocumentFormConfig = DocumentFormConfig>
  extends KeptFormPage<TForm>
  implements OnInit
{
  /** The reason why the form can't be shown: data that it needs couldn't be read. */
  failure = '';
  /** Incremented at each attempt to send an unfinished form, so that the page scrolls to the first wrong field. */
  attempts = 0;

  /** The feature's own texts for the outcomes. */
  protected readonly notices: Partial<Record<DocumentOutcome, string>> = {};
  /**
   * True to show only a short notice at the end. If the claim may not have reached the bank, its result is still shown, where it can be
   * sent again.
   */
  protected readonly isShortEnd: boolean = false;
  /** The page that opens after the result of a claim. If undefined, the user returns to the previous page. */
  protected readonly nextPage?: unknown[];

  protected readonly _goBack = inject(GoBackService);
  protected readonly _route = inject(ActivatedRoute);
  protected readonly _routingState = inject(RoutingState);

  private _config!: TConfig;
  private _isPrepared = false;
  private _preparing?: Subscription;

  constructor(protected readonly _formManager: FormManager<TForm>) {
    super();
  }

  /** True while the form is being saved, signed or sent. */
  get actionApplied(): boolean {
    return !!this.Model?.isUnderWay;
  }

  /** The current step of a form with several steps. */
  get currentStep(): number {
    return this.Model?.currentStep ?? 1;
  }
  set currentStep(step: number) {
    if (this.Model) this.Model.currentStep = step;
  }

  protected abstract createForm(): TForm;

  override begin(): void {
    this.initialize(this.getConfig());
  }

  override ngOnDestroy(): void {
    this._preparing?.unsubscribe();
    super.ngOnDestroy();
  }

  /**
   * Shows the form that was kept for this page, or a new one. With `isPrepared` the data come from another page: they start a new form and
   * count as entered, as the user couldn't find them again. Without a configuration the last one is used again, to retry after a failure.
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

  /** The document is also saved and sent if the user leaves the page or switches the company meanwhile. */
  toAction(action: string): void {
    const model = this.Model;
    if (!model) return;
    if (!this.canApply(model, action)) {
      model.markAsTouched();
      this.attempts++;
      return;
    }
    model.isUnderWay = true;
    const work = this._news.follow();
    asWholeDialogue(this._formManager.applyAction(model, action, true))
      .pipe(finalize(() => (model.isUnderWay = false)))
      .subscribe({
        next: () => {
          if (work.isOver()) return;
          const { outcome } = model.run;
          // The user may have returned to the form, which is then shown by another instance of the page.
          const page = (this._drafts.getPage(model) as this | undefined) ?? this;
          const isSeen = this._drafts.isSeen(model);
          if (outcome === 'cancelled') {
            if (isSeen) page.giveUp();
            return;
          }
          this._drafts.end(model);
          // The document isn't shown after a switch of the company, nor over another form at the same address, as for another payee.
          if (work.isHere() && (isSeen || !page._page.isHere)) page.finish(model, outcome);
          else work.tell(this._describe(model, outcome));
          work.act(() => this.followUp(model, outcome, work));
        },
        error: (failure) => {
          // The form counts as filled in, so that it is kept for a user who is on another page.
          model.markAsFilled();
          this._explain(model, failure, work);
        },
      });
  }

  /** A document that was saved by an earlier attempt may also have been signed by it. */
  private _explain(model: TForm, failure: unknown, work: CompanyWork): void {
    const mayBeSigned = work.isHere() && model.IsCreatedHere && model.Id !== undefined && !isLostAnswer(failure);
    const signed = mayBeSigned ? this._ending.offerSigned(model.toIdentity(), this._page) : of(false);
    signed.subscribe((isSigned) => (isSigned ? this._drafts.end(model) : work.fail(failure)));
  }

  toBack(): void {
    this._routingState.toBack();
  }

  /** "Отмена" does the same as the arrow in the bar. */
  showAlert(): void {
    this._goBack.pressArrow();
  }

  /** What the form starts from: the document that the routes of `formRoutes` name. Pages add what else their address says. */
  protected getConfig(): TConfig {
    const { data, params } = this._route.snapshot;
    return { docId: params['docId'], editMode: Boolean(data['editMode']) } as TConfig;
  }

  /** An unfinished form stays open and shows the missing fields. */
  protected canApply({ Form }: TForm, _action?: string): boolean {
    return !Form.invalid;
  }

  /** Shows the reason and offers to try again. */
  protected fail({ ErrorText }: ErrorModel): void {
    this.failure = ErrorText || 'Не удалось открыть форму';
  }

  /** Use the given model instead of `this.Model`, as the page may have been destroyed. */
  protected getNotice(outcome: DocumentOutcome, _model: TForm): string | undefined {
    return this.notices[outcome];
  }

  /** The feature's own texts for the result of a claim. */
  protected getResult(model: TForm, outcome: DocumentOutcome): SuccessSendModel {
    const title = this.getNotice(outcome, model);
    return title ? { title } : {};
  }

  /** Called when the user has cancelled the signature. The form stays open for another attempt. */
  protected giveUp(): void {}

  /**
   * Called when the document has been created, even if the user is on another page or works for another company. Requests that are started
   * here belong to the document's company; start later ones in `work.act`. Use `work.tell` for notices.
   */
  protected followUp(_model: TForm, _outcome: DocumentOutcome, _work: CompanyWork): void {}

  /** Called when the document has been created: shows the result and leads the user on. All other tasks belong in `followUp`. */
  protected finish(model: TForm, outcome: DocumentOutcome): void {
    const notice = this._describe(model, outcome);
    // A user who has gone to another page gets a notice and stays there.
    if (!this._page.isHere) return NotificationsService.showMessage(notice);
    if (!this.isShortEnd || outcome === 'not_sent' || outcome === 'unknown') {
      this._ending.show(model.toIdentity(), outcome, notice, () => this.getResult(model, outcome)).subscribe(() => this.leave(model));
      return;
    }
    this._modals.showSuccess(notice);
    this.leave(model);
  }

  /** Called when the user has read the result. */
  protected leave(_model: TForm): void {
    if (this.nextPage) this._ending.goOn(this._page, this.nextPage);
    else if (this._page.isHere) this.toBack();
  }

  /**
   * Shows a notice and opens the next page, for forms that need no result page. A user who has gone to another page gets the notice and
   * stays there.
   */
  protected tellAndGoOn(notice: string, route: unknown[], queryParams?: Record<string, unknown>): void {
    NotificationsService.showMessage(notice);
    this._ending.goOn(this._page, route, queryParams);
  }

  /** While further signatures are missing nothing has been sent, so the feature's own texts aren't used. */
  protected _describe(model: TForm, outcome: DocumentOutcome): string {
    const { isClaim, leftUnsigned } = getDocumentKind(model.DocType) ?? {};
    const { isAwaitingOthers, isLeftUnsigned, notice } = model.run;
    if (isAwaitingOthers) return describeAwaitingOthers(isClaim);
    if (isLeftUnsigned) return leftUnsigned ?? describeLeftUnsigned(isClaim);
    return this.getNotice(outcome, model) ?? notice;
  }
}
