import { Injectable } from '@angular/core';
import { NavController } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, EMPTY, filter, finalize, from, map, merge, Observable, of, switchMap, take, tap } from 'rxjs';

import { OpenPage } from 'corvane/core/application/back/open-page';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { hasFailed } from 'corvane/document/core/document-statuses';
import { describeStatus } from 'corvane/document/core/describe-status';
import { getMergedStatusCaption } from 'corvane/document/core/merged-statuses';
import { DocumentService } from 'corvane/document/document.service';
import { describeOutcome, describeSending, DocumentOutcome } from 'corvane/document/form/document-outcome';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { DocumentDetailsRequestModel } from 'corvane/document/models/document-details-request.model';
import { DocumentSuccessSendButtonViewModel } from 'corvane/mobile/document-success/document-success-send-button.view-model';
import { SuccessSendModel } from 'corvane/mobile/document-success/document-success-send.component';
import { InfoResultModel } from 'corvane/mobile/modals/info-result.model';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { CompanyNoticesService, CompanyWork } from 'corvane/user/company-notices.service';
import { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';
import { getRouteToDetails } from './get-route-to-document';

const titles: Record<DocumentOutcome, string> = {
  saved: 'Заявка сохранена',
  signed: 'Заявка подписана',
  sent: 'Заявка отправлена в банк',
  not_sent: 'Заявка подписана, но не отправлена',
  unknown: 'Банк не ответил',
  cancelled: '',
};

const nextSteps: Record<DocumentOutcome, string> = {
  // Perhaps the user can't sign it themselves.
  saved: 'Документ уйдёт в банк, когда его подпишут',
  signed: 'Документ уйдёт в банк, когда его подпишут все, чья подпись нужна',
  sent: 'Отслеживайте статус в заявках',
  not_sent: 'Отправьте документ ещё раз сейчас или позже из списка документов',
  unknown: 'Документ подписан. Проверьте его статус: банк мог его получить',
  cancelled: '',
};

const sending: SuccessSendModel = { title: 'Заявка отправляется' };

/** For a document that has all signatures, but hasn't been sent. */
const toBeSent = 'Отправьте документ, чтобы банк его получил';

const details = 'details';
const send = 'send';

/** The bank decides on some claims at once. For a refused one the usual texts and links of the result would be wrong. */
function describeRefusal({ DeclineInfo, DocNumber, Status, Title }: DocumentBaseModel): SuccessSendModel {
  return {
    ...new InfoResultModel('Банк отклонил заявку', 'decline'),
    text: escapeHtml(DeclineInfo),
    details: [
      new OfferPurchaseDetailViewModel('Заявка', Title),
      new OfferPurchaseDetailViewModel('Номер', DocNumber),
      new OfferPurchaseDetailViewModel('Статус', getMergedStatusCaption(Status, true)),
    ].filter(({ Body }) => Body),
    buttons: [new DocumentSuccessSendButtonViewModel({ action: details, title: 'Посмотреть заявку' })],
  };
}

/** Shows the result of a form, depending on its kind of document, and leads the user on. */
@Injectable()
export class DocumentEndingService {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _modals: IModalService,
    private readonly _documentActions: ITemplateRouteResolver,
    private readonly _pages: ExistingPagesService,
    private readonly _navigation: NavController,
    private readonly _routing: RoutingState,
    private readonly _translate: TranslateService,
    private readonly _notices: CompanyNoticesService,
  ) {}

  /**
   * For a payment, opens its details instead of the form. For a claim, shows the result in a modal and yields when the user has closed it,
   * so that the page can close; if the user follows a link in the result, completes without a value. `describe` returns the page's own
   * texts for a claim's result.
   */
  show(
    document: DocumentIdentity,
    outcome: DocumentOutcome,
    notice = describeOutcome(outcome),
    describe?: (claim?: DocumentBaseModel) => SuccessSendModel,
  ): Observable<void> {
    if (outcome === 'cancelled') return EMPTY;
    if (getDocumentKind(document.DocType)?.isClaim) return runNow(this._showResult(document, outcome, describe));
    NotificationsService.showMessage(notice);
    this._open(['/cabinet/documents/document-info', document.DocModule, document.DocType, document.Id]);
    return EMPTY;
  }

  /** The notice for a form that has only created a template. */
  describeTemplate(name: string): string {
    return `${this._translate.instant('Шаблон')} «${escapeHtml(name)}» ${this._translate.instant('сохранен')}`;
  }

  /** Opens the result of a form that has created both a template and a payment. */
  showTemplateAndPayment({ DocModule, DocType, Id }: DocumentIdentity, name: string): void {
    this._open(['/cabinet/template/success', DocModule, DocType, Id], { template: name });
  }

  /** Opens the next page instead of this one, so that "back" skips it. A user who has gone to another page stays there. */
  goOn(page: OpenPage, route: unknown[], queryParams?: Record<string, unknown>): void {
    if (page.isHere) this._open(route, queryParams);
  }

  /**
   * The bank has refused to change a document. If its signature's answer was lost before, it is signed, and the user may go to it. Yields
   * true once they do, and false if there is another reason.
   */
  offerSigned(document: DocumentIdentity, page: OpenPage): Observable<boolean> {
    return this._documents.getDocumentsNow([document]).pipe(
      map(([found]) => found !== undefined && found.Status.SignStatus !== DocumentSignStatuses.not_signed),
      catchError(() => of(false)),
      switchMap((isSigned) => {
        if (!isSigned) return of(false);
        const question = {
          title: 'Документ уже подписан',
          text: 'Изменить его нельзя. Проверьте его статус',
          yes: 'Открыть',
          no: 'Закрыть',
        };
        return this._modals.ask(question).pipe(filter(Boolean));
      }),
      tap((agrees) => agrees && this.goOn(page, getRouteToDetails(document))),
    );
  }

  /** For a claim that a form has just created: if the signature is cancelled, the claim is deleted. */
  signAndSend(claim: DocumentIdentity): Observable<DocumentOutcome> {
    return this._documentActions.signAndSend(claim, true);
  }

  /**
   * Calls `onEnd` with the outcome at once, as nothing is yielded if the user follows a link in the result. A signed claim is also sent if
   * the user leaves the page; then they get a short notice.
   */
  signAndShow(
    claim: DocumentIdentity,
    deleteWhenCanceled = false,
    onEnd: (outcome: DocumentOutcome) => void = () => undefined,
  ): Observable<DocumentOutcome> {
    const work = this._notices.follow();
    const page = new OpenPage();
    return runNow(
      this._documentActions.signAndSend(claim, deleteWhenCanceled).pipe(
        tap(onEnd),
        switchMap((outcome) => {
          if (outcome === 'cancelled') return of(outcome);
          return this.showOrTell(claim, outcome, page, work).pipe(map(() => outcome));
        }),
      ),
    );
  }

  /** Shows a claim's result on the page where its work began. A user who has left that page gets a short notice, and nothing is yielded. */
  showOrTell(claim: DocumentIdentity, outcome: DocumentOutcome, page: OpenPage, work: CompanyWork): Observable<void> {
    if (page.isHere) return this.show(claim, outcome);
    work.tell(describeSending(outcome, true));
    return EMPTY;
  }

  private _open(route: unknown[], queryParams?: Record<string, unknown>): void {
    this._routing.clearNowUrl();
    void this._navigation.navigateForward(route, { queryParams, replaceUrl: true });
  }

  private _showResult(
    identity: DocumentIdentity,
    outcome: DocumentOutcome,
    describe?: (claim?: DocumentBaseModel) => SuccessSendModel,
  ): Observable<void> {
    const request = new DocumentDetailsRequestModel({ docModule: identity.DocModule, docType: identity.DocType, ids: identity.Id });
    return defer(() => this._documents.getDocumentByIds(request, false)).pipe(
      map(([claim]) => claim),
      // Without the claim's data the outcome can still be shown.
      catchError(() => of(undefined)),
      switchMap((claim) => {
        if (outcome === 'sent' && claim && hasFailed(claim.Status.Status)) return of(describeRefusal(claim));
        return from(this._describe(identity, outcome, claim)).pipe(map((model) => ({ ...model, ...describe?.(claim) })));
      }),
      switchMap((model) => this._ask(model)),
      switchMap((pressed) => (pressed instanceof DocumentSuccessSendButtonViewModel ? this._follow(identity, pressed) : of(undefined))),
    );
  }

  private async _describe(identity: DocumentIdentity, outcome: DocumentOutcome, claim?: DocumentBaseModel): Promise<SuccessSendModel> {
    const own = claim?.getSuccessButtons?.() ?? [];
    const links = await this._pages.filter(
      own.filter(({ Route }) => Route),
      ({ Route = '' }) => Route,
    );
    const isReady = outcome === 'signed' && claim?.Status.SignStatus === DocumentSignStatuses.signed;
    const canSend = outcome === 'not_sent' || (isReady && claim.Actions.includes(DocumentActions.send));
    const next = claim?.Status.Complete ? 'Банк уже всё выполнил' : isReady ? toBeSent : nextSteps[outcome];
    return {
      ...new InfoResultModel(
        claim?.getSuccessTitle?.() ?? titles[outcome],
        outcome === 'not_sent' || outcome === 'unknown' ? 'decline' : undefined,
      ),
      text: claim?.getSuccessSubTitle?.() ?? next,
      details: [
        new OfferPurchaseDetailViewModel('Заявка', claim?.Title || getDocumentKind(identity.DocType)?.title),
        new OfferPurchaseDetailViewModel('Номер', claim?.DocNumber),
        new OfferPurchaseDetailViewModel('Статус', claim && describeStatus(claim)),
        ...(claim?.createSuccessInfo?.() ?? []),
      ].filter(({ Body }) => Body),
      buttons: [
        ...(canSend ? [new DocumentSuccessSendButtonViewModel({ action: send, title: 'Отправить', style: 'primary' })] : []),
        ...own.filter((button) => !button.Route || links.includes(button)),
        new DocumentSuccessSendButtonViewModel({ action: details, title: 'Посмотреть заявку' }),
      ],
    };
  }

  /** Yields the button that the user has pressed, or undefined if they have closed the result. */
  private _ask(model: SuccessSendModel): Observable<unknown> {
    const container = this._modals.showResultModal(model);
    return merge(container.InnerComponent.instance.submit as Observable<unknown>, container.onClose).pipe(take(1));
  }

  private _follow(identity: DocumentIdentity, { Action, QueryParams, Route }: DocumentSuccessSendButtonViewModel): Observable<void> {
    if (Action === 'download' || Action === 'print') {
      this._documentActions.printDocument(identity.Id ?? '');
      return of(undefined);
    }
    if (Action === send) return this.sendAndShow(identity).pipe(map(() => undefined));
    if (Action === details) this._open(getRouteToDetails(identity));
    else this._open([Route], QueryParams);
    return EMPTY;
  }

  /** Sends a signed claim that the bank has refused or never received. Yields the outcome once the user has read it. */
  sendAndShow(identity: DocumentIdentity, onEnd: (outcome: DocumentOutcome) => void = () => undefined): Observable<DocumentOutcome> {
    const wait = this._modals.showResultModal(sending);
    return this._documentActions.send(identity).pipe(
      finalize(() => wait.close()),
      tap(onEnd),
      switchMap((outcome) => this.show(identity, outcome).pipe(map(() => outcome))),
    );
  }
}
