/*
 * Shows one express credit claim with the buttons that fit its progress. The claim is looked up in
 * the full list, its furthest step is derived from the document ids it carries, and
 * StepDocumentsService tells how far that step's document has got. From the step and the state
 * getButtons makes the buttons, which travel to the template as part of the claim. A press comes
 * back to toAction as an action code, which either prints a document or opens a step's page. The
 * codes in getButtons, in toAction and in stepPages therefore have to agree.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable, switchMap } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { isSet } from 'corvane/core/utils/flag.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentId } from 'corvane/document/core/document-identity';
import { DocumentStatuses, hasFailed } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DetailsActionMobileComponent } from 'corvane/document/details-action/details-action-mobile.component';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { CreditService } from 'corvane/products/credits/credit.service';
import { ExpressCreditClaimDto } from 'corvane/products/credits/express/express-credit-claim.dto';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { StatusComponent } from 'corvane/shared/components/list-item/status.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';
import { CountUnitsPipe } from 'corvane/shared/pipes/count-units.pipe';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ClaimRecordPage } from '../claims/claim-record.page';
import { StepDocumentsService, StepState } from '../claims/step-documents.service';

/**
 * The buttons are worked out once per reading, so they show the state of the document at that
 * moment and change only when the claim is read again.
 */
interface ShownClaim extends ExpressCreditClaimDto {
  buttons: ButtonViewModel[];
}

/**
 * Listed in the order in which a claim goes through them; findLastStep tests them from the end.
 */
type Step = 'claim' | 'worksheet' | 'documents' | 'offer';

/**
 * Each type belongs to one id of the claim, and the names are easy to mix up: credit_req_express
 * goes with uploadDocId, credit_req_express_nkk with the claim's own id.
 */
const { credit_req_express, credit_req_express_nkk, credit_req_express_sign, express_credit_offer_nkk } = DocumentTypes;

/**
 * Maps an action to the last segment of the URL below express/:id. An action that prints nothing
 * needs an entry here: without one the value is undefined, which the router rejects as a path
 * segment, and the Record type doesn't let the compiler notice it.
 */
const stepPages: Record<string, string> = {
  signDocuments: 'sign',
  signWorksheet: 'worksheet',
  uploadDocs: 'documents',
  signOffer: 'offer',
};

/** A claim for an express credit: its status, and the step that the company has to do next. */
@Component({
  selector: 'express-credit-claim-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    CountUnitsPipe,
    DateFormatPipe,
    DetailsActionMobileComponent,
    KeyValueComponent,
    PageComponent,
    StatusComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Заявка" [of]="reading">
      @if (record; as claim) {
        <app-container-with-shadow>
          @if (claim.docNumber) {
            <small>№{{ claim.docNumber }}</small>
          }
          <h2>{{ claim.Title || 'Заявка на оформление кредита' | translate }}</h2>
          <status [status]="$any(claim.status)" [caption]="claim.statusCaption ?? '' | translate" />
          @if (claim.statusDescription) {
            <p>{{ claim.statusDescription | translate }}</p>
          }
          <app-key-value key="Сумма кредита" currency="RUB" [value]="claim.amount" />
          @if (claim.term) {
            <app-key-value key="Срок">{{ claim.term | countUnits: 'month' }}</app-key-value>
          }
          @if (claim.docDate) {
            <app-key-value key="Дата заявки" [value]="claim.docDate | dateFormat: 'dd MMMM y'" />
          }
        </app-container-with-shadow>
        @if (claim.buttons.length) {
          <app-container-with-shadow>
            <details-action [model]="claim.buttons" (toAction)="toAction(claim, $event)" />
          </app-container-with-shadow>
        }
      }
    </app-page>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-3);
    }

    p {
      margin: var(--space-3) 0;
    }
  `,
})
export class ExpressCreditClaimDetailsComponent extends ClaimRecordPage<ShownClaim> {
  constructor(
    private readonly _router: Router,
    private readonly _credits: CreditService,
    private readonly _documents: ITemplateRouteResolver,
    private readonly _steps: StepDocumentsService,
  ) {
    super();
  }

  /** Prints signed documents; the steps open on pages of their own. */
  toAction({ formId = '', id, offerId = '' }: ShownClaim, action: string): void {
    // An id that the claim lacks becomes an empty string, which counts as nothing to print.
    // getButtons offers a print button only when its id is there, so a print action doesn't end up
    // in the navigation branch.
    const printed: Partial<Record<string, DocumentId>> = {
      printClaim: id,
      downloadWorksheet: formId,
      printWorksheetSign: formId,
      downloadOffer: offerId,
      printOffer: offerId,
    };
    // For claim 17 with offerId 900, downloadOffer finds 900 and prints it. signOffer isn't in the
    // table, so the user goes to /cabinet/credit/express/17/offer.
    const document = printed[action];
    if (document) this._documents.printDocument(document);
    else void this._router.navigate(['/cabinet/credit/express', id, stepPages[action]]);
  }

  protected find(id: string): Observable<ShownClaim> {
    return this._credits.getExpressCreditsNKK().pipe(
      switchMap((claims) => {
        // Compares as text, so that a numeric id 17 also matches the "17" asked for. If there is
        // no match, the throw inside switchMap turns into an error of the returned observable.
        const claim = claims.find((one) => String(one.id) === id);
        if (!claim) throw ErrorModel.create('Заявка не найдена');
        const { step, stepId, type } = findLastStep(claim);
        // readState answers 'open' when the document can't be read, so such a failure leaves the
        // claim visible with the button for its step. The spread makes a new object and leaves the
        // one from the list unchanged.
        return this._steps.readState(type, stepId).pipe(map((state) => ({ ...claim, buttons: getButtons(claim, step, state) })));
      }),
    );
  }
}

/** The bank makes a document for each step when the one before is done. */
function findLastStep({ formId, id, offerId, uploadDocId }: ExpressCreditClaimDto): {
  step: Step;
  stepId: DocumentId;
  type: DocumentTypes;
} {
  // The latest step is tested first, because a claim can carry the ids of earlier steps as well.
  // With formId 5, uploadDocId 6 and no offerId the result is the documents step with id 6; in the
  // opposite order the claim would stay at the worksheet.
  if (offerId) return { step: 'offer', stepId: offerId, type: express_credit_offer_nkk };
  if (uploadDocId) return { step: 'documents', stepId: uploadDocId, type: credit_req_express };
  if (formId) return { step: 'worksheet', stepId: formId, type: credit_req_express_sign };
  return { step: 'claim', stepId: id, type: credit_req_express_nkk };
}

/** After signing a step the user can only look at it. */
function getButtons(claim: ExpressCreditClaimDto, lastStep: Step, state: StepState): ButtonViewModel[] {
  const { availableActions, formId, offerId, status } = claim;
  // A signed step keeps its button while others still have to sign; only the caption changes from
  // signing to opening.
  const isStepSigned = state === 'signed';
  const isOver = state === 'sent' || status === DocumentStatuses.end || hasFailed(status as DocumentStatuses);
  // Without a step the four step buttons disappear. For a worksheet that is 'sent', signWorksheet
  // is hidden and printWorksheetSign appears, as formId is set and undefined differs from
  // 'worksheet'.
  const step = isOver ? undefined : lastStep;
  // The order of the rows is the order of the buttons. The last row is always shown, so the list
  // is never empty.
  const buttons: [action: string, title: string, isShown: boolean][] = [
    [
      'signDocuments',
      isSet(availableActions?.[DocumentActions.sign_on_client]) ? 'Подписать документы' : 'Подписать заявку',
      step === 'claim',
    ],
    ['signWorksheet', isStepSigned ? 'Открыть анкету' : 'Подписать анкету', step === 'worksheet'],
    ['uploadDocs', 'Предоставить документы', step === 'documents'],
    ['signOffer', isStepSigned ? 'Открыть оферту' : 'Подписать оферту', step === 'offer'],
    ['downloadWorksheet', 'Печать анкеты', Boolean(formId)],
    ['printOffer', 'Печать электронной подписи оферты', Boolean(offerId) && status === DocumentStatuses.end],
    ['printWorksheetSign', 'Печать электронной подписи анкеты', Boolean(formId) && step !== 'worksheet'],
    ['downloadOffer', 'Печать оферты', Boolean(offerId)],
    ['printClaim', 'Печать заявки', true],
  ];
  // Filters before numbering, so the indexes have no gaps. A claim with an open worksheet as its
  // last step gets signWorksheet, downloadWorksheet and printClaim with the indexes 0, 1 and 2.
  return buttons.filter(([, , isShown]) => isShown).map(([action, title], index) => new ButtonViewModel(action, title, index));
}
