/*
 * Shows a claim for an approved credit together with its signatures and the actions that its
 * present state allows. find() gathers the record, the state of its offer, the claim's document
 * and the signatures, and getButtons() turns them into a ready list of buttons. A pressed button
 * comes back to toAction() by its action name: what concerns the offer or the editing is handled
 * here, the rest goes to the common document service. The claim and its offer are two documents
 * with separate types and ids, and they must not be mixed up.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, filter, forkJoin, map, Observable, of, switchMap } from 'rxjs';

import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentStatuses, hasFailed } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CertificateModel } from 'corvane/security/crypto/certificate.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { SigningService } from 'corvane/signing/signing.service';
import { DocumentActionService } from 'src/app.mobile/custom.module/document/details/document-action.service';
import { ValidSignaturesComponent } from 'src/app.mobile/custom.module/document/details/valid-signatures.component';
import { ApprovedCreditService } from 'src/app.mobile/pages/cabinet/products/credits/approved-credit.service';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ClaimRecordPage } from '../claims/claim-record.page';
import { StepDocumentsService, StepState } from '../claims/step-documents.service';
import { ApprovedCreditInfoComponent } from './approved-credit-info.component';
import { OfferFileService } from './offer-file.service';

/**
 * Both additions are worked out when the claim is read, so the buttons stay as they are until the
 * next reading.
 */
interface ShownClaim extends ApprovedCreditDto {
  signatures: CertificateModel[];
  buttons: ButtonViewModel[];
}

/**
 * Names of common document actions. Those written below as plain strings, such as 'sign_offer',
 * belong to this page and have to be handled in toAction before the common service gets the rest.
 */
const { delete_sign, print, send, sign_and_send, sign_on_client, update } = DocumentActions;

/** A claim for a pre-approved credit, from the draft to the payout. */
@Component({
  selector: 'approved-credit-claim-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ApprovedCreditInfoComponent,
    ContainerWithShadowComponent,
    DetailsActionMobileComponent,
    PageComponent,
    StatusComponent,
    TranslatePipe,
    ValidSignaturesComponent,
  ],
  templateUrl: './approved-credit-claim-details.component.html',
  styles: `
    h2 {
      margin-bottom: var(--space-3);
    }

    p {
      margin-top: var(--space-3);
    }
  `,
})
export class ApprovedCreditClaimDetailsComponent extends ClaimRecordPage<ShownClaim> {
  constructor(
    private readonly _router: Router,
    private readonly _approvedCredits: ApprovedCreditService,
    private readonly _signing: SigningService,
    private readonly _actions: DocumentActionService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _modals: IModalService,
    private readonly _files: OfferFileService,
    private readonly _steps: StepDocumentsService,
  ) {
    super();
  }

  toAction(claim: ShownClaim, action: string): void {
    if (action === 'download_offer') return this._files.download(claim);
    // The offer is signed on a page of its own, whose address carries the id of the claim and not
    // that of the offer.
    if (action === 'sign_offer') return void this._router.navigate([pageAddresses.approvedCredit, claim.id, 'offer']);
    // Here the offer's own id is needed, since its signature is printed and not the claim's. The
    // button is shown only when there is an offer.
    if (action === 'print_offer_sign') return this._documents.printDocument(claim.offer?.id ?? '');
    // Two buttons bear the title 'Редактировать': this one is for a signed claim and removes the
    // signature first, while update opens the form at once.
    if (action === 'edit_signed') return this._confirmEdit(claim);
    if (action === update) return this._edit(claim);
    // Among the rest is delete_sign, which removes the signature without going on to the form.
    this._actions.toAction(toIdentity(claim), action);
  }

  protected isRunning(claim: ShownClaim): boolean {
    return this._actions.isRunning(toIdentity(claim));
  }

  protected find(id: string): Observable<ShownClaim> {
    // The offer's id is known only from the record, so its state is read after it and not side by
    // side. The record is passed along because both are needed for the buttons.
    const record$ = this._approvedCredits
      .getApprovedCredit(id)
      .pipe(
        switchMap((record) =>
          this._steps.readState(DocumentTypes.approved_credit_offer, record.offer?.id).pipe(map((offerState) => ({ offerState, record }))),
        ),
      );
    // forkJoin gives its result once all three have completed, and a failure of the record or of
    // the document fails the whole page. Only the signatures may fail: the claim is then shown
    // with an empty list. Without a claim document there are no document actions, and just the
    // buttons that depend on the offer can remain.
    return forkJoin({
      found: record$,
      claim: this._steps.read(DocumentTypes.approved_credit, id),
      signatures: this._signing.getSigns(id).pipe(catchError(() => of([]))),
    }).pipe(
      map(({ claim, found: { offerState, record }, signatures }) => ({
        ...record,
        signatures,
        buttons: getButtons(record, claim?.Actions ?? [], offerState),
      })),
    );
  }

  private _edit({ id }: ShownClaim): void {
    void this._router.navigate([pageAddresses.approvedCredit, id]);
  }

  /** A signed claim can't be changed: the signature is removed first and must be given again. */
  private _confirmEdit(claim: ShownClaim): void {
    const identity = toIdentity(claim);
    const text = 'Для получения кредита сегодня необходимо повторно подписать заявку';
    // A refusal is dropped by the filter, so the signature is deleted only after a clear yes. The
    // deletion goes through run() of the action service, with the same identity that isRunning()
    // asks about.
    this._modals
      .ask({ title: 'Редактировать', text })
      .pipe(
        filter(Boolean),
        switchMap(() => this._actions.run(identity, this._documents.deleteSignDocument(identity))),
      )
      .subscribe({
        next: () => {
          // Comes before the check of the page: the claim has lost its signature even if the user
          // has left.
          this._approvedCredits.setDataChanged();
          // A user who has gone to another page meanwhile stays there.
          if (this._page.isHere) this._edit(claim);
        },
        // The error has already been shown.
        error: () => undefined,
      });
  }
}

/**
 * Always names the claim's document, never the offer's, which has the type approved_credit_offer.
 * Each call builds a new object, so identities can't be compared by reference.
 */
function toIdentity({ id }: ApprovedCreditDto): DocumentIdentity {
  return new DocumentIdentity(DocumentModules.rozuvoz, DocumentTypes.approved_credit, id);
}

/** The claim's buttons: `actions` are those of its document. */
function getButtons({ offer, status }: ApprovedCreditDto, actions: string[], offerState: StepState): ButtonViewModel[] {
  const may = (action: string) => actions.includes(action);
  const isIssued = status === DocumentStatuses.end;
  // The offer can be opened while it exists, hasn't been sent, and the claim is neither issued nor
  // failed. An offer in the state 'signed' still counts, only with another title, because it has
  // yet to be sent.
  const isOffered = Boolean(offer) && offerState !== 'sent' && !isIssued && !hasFailed(status as DocumentStatuses);
  // The order here is the order on the page. 'edit_signed' and delete_sign hang on the same
  // permission, so they appear together.
  const buttons: [action: string, title: string, isShown: boolean][] = [
    ['sign_offer', offerState === 'signed' ? 'Открыть оферту' : 'Подписать оферту', isOffered],
    [sign_and_send, 'Подписать и отправить', may(sign_and_send)],
    // For users who may sign, but not send.
    [sign_on_client, 'Подписать', may(sign_on_client) && !may(sign_and_send)],
    [send, 'Отправить', may(send)],
    ['download_offer', 'Скачать оферту', Boolean(offer)],
    ['print_offer_sign', 'Печать электронной подписи оферты', Boolean(offer) && isIssued],
    [print, 'Печать заявки (анкеты)', may(print)],
    [update, 'Редактировать', may(update)],
    ['edit_signed', 'Редактировать', may(delete_sign)],
    [delete_sign, 'Удалить подпись', may(delete_sign)],
  ];
  // Positions are given after filtering and thus have no gaps. A claim without an offer that
  // allows sign_and_send, sign_on_client and update gets two buttons: sign_and_send at 0 and
  // update at 1. An issued one with an offer that allows only print gets download_offer at 0,
  // print_offer_sign at 1 and print at 2.
  return buttons.filter(([, , isShown]) => isShown).map(([action, title], index) => new ButtonViewModel(action, title, index));
}
