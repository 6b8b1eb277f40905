/*
 * Loads one claim by the identity in the route and prepares all that its page shows: captions,
 * signatures, the parts that draw its kind, and two groups of buttons. Loading runs through find,
 * whose result becomes the record of the base page. Actions go to a shared service, except
 * withdrawal by letter, which opens the mail form. A finished action is remembered until the user
 * leaves, so that the list of claims is told to reload.
 */
import { DatePipe, NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, Type } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, forkJoin, from, map, Observable, of, switchMap } from 'rxjs';

import { ClaimsService } from 'corvane/claims/claims.service';
import { RoutingState } from 'corvane/core/application/back/routing-state';
import { loadPart } from 'corvane/core/application/load-part';
import { signingActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { hasFailed, isAtWork } from 'corvane/document/core/document-statuses';
import { describeStatus } from 'corvane/document/core/describe-status';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { getDocumentKind } from 'corvane/document/kinds/document-kind';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { HistoryItemDetailTableComponent } from 'corvane/history/components/history-item-detail-table.component';
import { HistoryItemDetailRowViewModel } from 'corvane/history/view-models/history-item-detail-row.view-model';
import { HistoryItemDetailTypes } from 'corvane/history/view-models/history-item-detail-types';
import { MessageModes } from 'corvane/mail/mail.enums';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { SigningService } from 'corvane/signing/signing.service';
import { DocumentActionService } from 'src/app.mobile/custom.module/document/details/document-action.service';
import { AwaitedRevocationComponent } from 'src/app.mobile/custom.module/document/details/awaited-revocation.component';
import { ValidSignaturesComponent } from 'src/app.mobile/custom.module/document/details/valid-signatures.component';
import { getRouteToDocument } from 'src/app.mobile/custom.module/document/get-route-to-document';
import { RecordPage } from 'src/app.mobile/shared/record.page';
import { ExistingPagesService } from 'src/app.mobile/pages/cabinet/existing-pages.service';
import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';
import { getClaimButtons } from './claim-buttons';

/** A claim with the data for its page. */
interface ShownClaim {
  /**
   * The claim after the check of partial signatures, or as first loaded if that check failed.
   */
  model: DocumentBaseModel;
  title: string;
  statusCaption: string;
  /** Draws the details of this kind of claim. If undefined, the rows in `table` are shown. */
  view?: Type<unknown>;
  /** Draws the stages of the bank's work, for claims that have them. */
  stages?: Type<unknown>;
  /**
   * Holds one row that wraps all the details, or nothing if the claim has none of its own.
   */
  table: HistoryItemDetailRowViewModel[];
  /**
   * Empty when the claim has no known signature status, and also when reading the signatures
   * failed.
   */
  signatures: CertificateModel[];
  /** The buttons for signing and sending, which are shown first. */
  signing: ButtonViewModel[];
  /**
   * The remaining actions, in the order in which the buttons were built.
   */
  buttons: ButtonViewModel[];
}

/**
 * Serves both as the target of navigation and for comparison with the former address, so it must
 * stay a plain path without a query.
 */
const documents = '/cabinet/documents';

/** One claim: its status, its data and its actions. */
@Component({
  selector: 'app-claim-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AwaitedRevocationComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomIconComponent,
    CustomModalComponent,
    DatePipe,
    DetailsActionMobileComponent,
    HistoryItemDetailTableComponent,
    KwNavigateBarModule,
    LoadStateComponent,
    NgComponentOutlet,
    NotificationAlertComponent,
    StatusComponent,
    TranslatePipe,
    ValidSignaturesComponent,
  ],
  templateUrl: './claim-details.component.html',
  styleUrl: './claim-details.component.scss',
})
export class ClaimDetailsComponent extends RecordPage<ShownClaim> {
  isCardStatusOpen = false;

  /** The list of claims must be read again. */
  private _hasChanged = false;

  constructor(
    private readonly _router: Router,
    private readonly _claims: ClaimsService,
    private readonly _signing: SigningService,
    private readonly _documentActions: DocumentActionService,
    private readonly _pages: ExistingPagesService,
    private readonly _starts: PossibleStartsService,
    private readonly _routing: RoutingState,
  ) {
    super();
  }

  /**
   * Before the claim has loaded, the service is asked about undefined.
   */
  get isActing(): boolean {
    return this._documentActions.isRunning(this.record?.model);
  }

  /**
   * Undefined until the claim has loaded, and for kinds that describe no details.
   */
  get details() {
    return getDocumentKind(this.record?.model.DocType)?.details;
  }

  /** For a failed claim the bank's remark is the reason, otherwise a comment. */
  get remarkTitle(): string {
    // The caption for a comment also applies while no claim is loaded.
    return this.record && hasFailed(this.record.model.Status.Status) ? 'Причина: ' : 'Комментарий: ';
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    // Once set, the flag stays set: if one action succeeds and a later one reports false, the list
    // is still refreshed. The subscription is added to those of the current visit.
    this._visit.add(this._documentActions.ActionCallback.subscribe((isDone) => (this._hasChanged ||= isDone)));
  }

  toAction({ model, title }: ShownClaim, action: string): void {
    // Withdrawal by letter is handled on this page and never reaches the action service.
    if (action === 'send_mail_cancel') return this._withdraw(model);
    const { clientId, DocModule, DocType, Id } = model;
    // Passes the identity and title at the top level and the whole claim as Model. goBack is
    // handed over without its object, which works because it is an arrow function that keeps its
    // own this.
    this._documentActions.toAction(
      Object.assign({ clientId, DocModule, DocType, Id, Model: model }, { Description: title }),
      action,
      this.goBack,
    );
  }

  openCardStatusModal(): void {
    // Flips the flag, so the same call opens the sheet and closes it again.
    this.isCardStatusOpen = !this.isCardStatusOpen;
  }

  /** Returns to the previous page. If that was the list of claims, or if there is none, the list opens. */
  readonly goBack = (): void => {
    // The query is cut off before comparing: /cabinet/documents?selectedTab=claims still counts as
    // the list. Without a former page the list's address is assumed.
    const from = this._routing.former?.split('?')[0] ?? documents;
    if (from !== documents) return this._routing.toBack();
    // Spreading false adds nothing, so refreshClaims appears in the address only after a completed
    // action. The navigation replaces this page's entry in the history, so going back from the
    // list doesn't return to the claim.
    const queryParams = { selectedTab: 'claims', ...(this._hasChanged && { refreshClaims: true }) };
    void this._router.navigate([documents], { queryParams, replaceUrl: true });
  };

  /** Claims for currency control are revoked by a letter with the reason. */
  private _withdraw({ DocType, Id }: DocumentBaseModel): void {
    // The type and Id tell the mail form which claim the letter concerns.
    const queryParams = { mode: MessageModes.cancel, doc_type: DocType, doc_id: Id };
    void this._router.navigate(['/cabinet/mail/new-mail'], { queryParams });
  }

  protected override isUnderWay({ model }: ShownClaim): boolean {
    // Judged by the claim's status alone; an action running in the application plays no part.
    return isAtWork(model.Status.Status);
  }

  /**
   * The claim comes first, since everything else depends on it. The five parts are then read side
   * by side, and forkJoin answers once all have completed. A single error would fail the whole
   * page, which is why the signature requests have their own fallbacks. Stages aren't loaded for a
   * failed claim.
   */
  protected find(): Observable<ShownClaim> {
    // Read at each call, so loading again uses the parameters the route has at that time.
    const { docId, docModule, docType } = this._route.snapshot.params;
    return this._claims.getClaim(DocumentIdentity.fromDto({ docModule, docType, id: docId })).pipe(
      switchMap((model) =>
        forkJoin({
          // Without an answer the claim is shown as it is.
          model: this._signing.checkPartialSigns(model).pipe(catchError(() => of(model))),
          signatures: this._readSignatures(model),
          view: from(loadPart(async () => getDocumentKind(model.DocType)?.details?.view?.())),
          stages: hasFailed(model.Status.Status)
            ? of(undefined)
            : from(loadPart(async () => getDocumentKind(model.DocType)?.details?.stages?.())),
          hasForm: this._hasForm(model),
        }),
      ),
      map(({ hasForm, model, signatures, stages, view }) => {
        // Built from the claim as returned by the signature check, so actions changed by that
        // check count. An empty title falls back to the title of the kind, then to a general word.
        const buttons = getClaimButtons(model, hasForm);
        // Splits the buttons into two groups that together contain each button once.
        const isSigning = ({ Action }: ButtonViewModel) => signingActions.includes(Action);
        return {
          model,
          title: model.Title || (getDocumentKind(model.DocType)?.title ?? 'Заявка'),
          statusCaption: describeStatus(model),
          view,
          stages,
          table: toTable(model.getOwnDetails()),
          signatures,
          signing: buttons.filter(isSigning),
          buttons: buttons.filter((button) => !isSigning(button)),
        };
      }),
    );
  }

  private async _hasForm(claim: DocumentBaseModel): Promise<boolean> {
    // The address of the update form stands for all forms of this claim: its result also decides
    // about copying and repeating.
    const form = getRouteToDocument(claim, false, 'update', claim.Id);
    // The undefined check must come first, as join needs a route. The form must then be neither
    // hidden from the user nor absent from the application's pages.
    return form !== undefined && !(await this._starts.isHidden(form.join('/'))) && this._pages.has(form.join('/'));
  }

  private _readSignatures({ Id = '', Status }: DocumentBaseModel): Observable<CertificateModel[]> {
    // Skips the request when the status already says that there are no signatures to read.
    if (!Status.SignStatus || Status.SignStatus === DocumentSignStatuses.unknown) return of([]);
    return this._signing.getSigns(Id).pipe(catchError(() => of([])));
  }
}

function toTable(body: HistoryItemDetailRowViewModel[]): HistoryItemDetailRowViewModel[] {
  // An empty list stays empty, so the page doesn't draw a table without rows.
  return body.length ? [new HistoryItemDetailRowViewModel({ body, type: HistoryItemDetailTypes.Table })] : [];
}
