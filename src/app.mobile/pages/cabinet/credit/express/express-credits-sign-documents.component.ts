/*
 * Supplies what ExpressCreditStepPage needs to have the claim's own document signed, while the
 * base class does the loading, printing and signing. The print caption isn't overridden, because
 * the default already names the claim, and no advice is shown.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditConditions } from 'corvane/products/credits/express/credit-prerequisites.view-model';
import { ExpressCreditClaimDto } from 'corvane/products/credits/express/express-credit-claim.dto';
import { ExpressCreditStepPage } from './express-credit-step.page';
import { expressStepPieces } from './express-step-pieces';

/** Signs the claim itself, if the user didn't sign it right after filling it in. */
@Component({
  selector: 'express-credits-sign-documents',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: expressStepPieces,
  templateUrl: './express-credit-step.page.html',
  styleUrl: './express-credit-step.page.scss',
})
export class ExpressCreditsSignDocumentsComponent extends ExpressCreditStepPage {
  readonly title = 'Подписание заявки на кредит';
  readonly buttonText = 'Подписать и отправить';
  protected readonly type = DocumentTypes.credit_req_express_nkk;

  /**
   * The claim is itself the document of this step, so no separate id has to be present before the
   * page can open.
   */
  protected getStepId({ id }: ExpressCreditClaimDto) {
    return id;
  }

  protected describe(claim: ExpressCreditClaimDto): CreditConditions {
    return { Title: 'Условия кредита', Commission: claim.loanAccOpeningComm };
  }
}
