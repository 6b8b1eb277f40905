import { Injectable } from '@angular/core';
import { NavController } from '@ionic/angular';
import { TranslateService } from '@ngx-translate/core';
import { catchError, defer, EMPTY, finalize, from, map, merge, Observable, of, switchMap, take, tap } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { OpenPage } from 'corvane/core/application/back/open-page';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { NotificationsService } from 'corvane/core/modals/notifications.service';
import { escapeHtml } from 'corvane/core/utils/html.utils';
import { runNow } from 'corvane/core/utils/run-now';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { hasFailed } from 'corvane/document/core/document-statuses';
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
import { RoutingState } from 'corvane/shared/components/navigate-bar/routing-state';
import { OfferPurchaseDetailViewModel } from 'corvane/shared/view-models/offer-purchase-detail.view-model';
import { CompanyNoticesService } from 'corvane/user/company-notices.service';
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
  saved: 'Подпишите документ, чтобы отправить его в банк',
  signed: 'Документ уйдёт в банк, когда его подпишут все, чья подпись нужна',
  sent: 'Отслеживайте статус в заявках',
  not_sent: 'Отправьте документ ещё раз сейчас или позже из списка документов',
  unknown: 'Документ подписан. Проверьте его статус: банк мог его получить',
  cancelled: '',
};

const sending: SuccessSendModel = { title: 'Заявка отправляется' };

/** All signatures are there, and nobody has tried to send it yet. */
const toBeSent = 'Отправьте документ из списка документов';

const details = 'details';
const send = 'send';

/** The bank decides on some claims as soon as it has them: no words of a claim or a page for its success hold then. */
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

/** Ends a form, each in the way of its document: the user hears what has become of it, and gets where they can go on. */
@Injectable()
export class DocumentEndingService {
  constructor(
    private readonly _documents: DocumentService,
    private readonly _modals: IModalService,
    private readonly _documentActions: ITemplateRouteResolver,
    private readonly _pages: ExistingPagesService,
    private readonly _navigation: NavController,
    private readonly _routing: RoutingState,
    private readonly _back: GoBackService,
    private readonly _translate: TranslateService,
    private readonly _notices: CompanyNoticesService,
  ) {}

  /**
   * A payment's details take the place of its form. A claim's result stands above the page until the user has read it: the
   * stream then yields, so that the page can make way; who follows a link from there is gone without a value. `describe` gives
   * words of the page's own for the claim's result.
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

  /** The notice for a form that has made a template and no payment. */
  describeTemplate(name: string): string {
    return `${this._translate.instant('Шаблон')} «${escapeHtml(name)}» ${this._translate.instant('сохранен')}`;
  }

  /** The form has made a template, and a payment with it. */
  showTemplateAndPayment({ DocModule, DocType, Id }: DocumentIdentity, name: string): void {
    this._open(['/cabinet/template/success', DocModule, DocType, Id], { template: name });
  }

  /** The next page takes the place of this one: "back" doesn't lead there again. Who has gone elsewhere meanwhile stays there. */
  goOn(page: OpenPage, route: unknown[], queryParams?: Record<string, unknown>): void {
    if (page.isHere) this._open(route, queryParams);
  }

  /** A claim that its form has just made: who gives up the signature wants nothing left of it. */
  signAndSend(claim: DocumentIdentity): Observable<DocumentOutcome> {
    return this._documentActions.signAndSend(claim, true);
  }

  /**
   * Who follows a link from the result is not heard of: `onEnd` hears of the outcome at once. What is signed goes on to the bank
   * also without its page, and a short notice tells of the end.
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
          if (page.isHere) return this.show(claim, outcome).pipe(map(() => outcome));
          work.tell(describeSending(outcome, true));
          return EMPTY;
        }),
      ),
    );
  }

  private _open(route: unknown[], queryParams?: Record<string, unknown>): void {
    this._routing.clearNowUrl();
    this._back.forgetCurrentRoute();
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
      // The outcome is known without it.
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
        new OfferPurchaseDetailViewModel('Статус', claim && getMergedStatusCaption(claim.Status, true)),
        ...(claim?.createSuccessInfo?.() ?? []),
      ].filter(({ Body }) => Body),
      buttons: [
        ...(outcome === 'not_sent' ? [new DocumentSuccessSendButtonViewModel({ action: send, title: 'Отправить', style: 'primary' })] : []),
        ...own.filter((button) => !button.Route || links.includes(button)),
        new DocumentSuccessSendButtonViewModel({ action: details, title: 'Посмотреть заявку' }),
      ],
    };
  }

  /** Yields what the user has pressed, or nothing in particular when they close the result. */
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

  /** Sends a claim that the bank has refused or never got once it was signed. Yields the outcome once the user has read it. */
  sendAndShow(identity: DocumentIdentity, onEnd: (outcome: DocumentOutcome) => void = () => undefined): Observable<DocumentOutcome> {
    const wait = this._modals.showResultModal(sending);
    return this._documentActions.send(identity).pipe(
      finalize(() => wait.close()),
      tap(onEnd),
      switchMap((outcome) => this.show(identity, outcome).pipe(map(() => outcome))),
    );
  }
}
