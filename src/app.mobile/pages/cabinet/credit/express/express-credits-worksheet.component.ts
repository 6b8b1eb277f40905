/*
 * Supplies the captions, type and id for signing the worksheet; ExpressCreditStepPage loads the
 * claim, prints the document and signs it with them.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditConditions } from 'corvane/products/credits/express/credit-prerequisites.view-model';
import { ExpressCreditClaimDto } from 'corvane/products/credits/express/express-credit-claim.dto';
import { ExpressCreditStepPage } from './express-credit-step.page';
import { expressStepPieces } from './express-step-pieces';

/** The worksheet that the bank has filled in with the company's data. */
@Component({
  selector: 'express-credits-worksheet',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: expressStepPieces,
  templateUrl: './express-credit-step.page.html',
  styleUrl: './express-credit-step.page.scss',
})
export class ExpressCreditsWorksheetComponent extends ExpressCreditStepPage {
  readonly title = 'Анкета';
  readonly buttonText = 'Подписать анкету';
  override readonly printText = 'Печать анкеты';
  protected readonly type = DocumentTypes.credit_req_express_sign;

  /**
   * Until the claim has a formId, the base class's find reports the step as unavailable.
   */
  protected getStepId({ formId }: ExpressCreditClaimDto) {
    return formId;
  }

  /**
   * Gives just a heading: amount, term and rate come from the claim, and no commission is passed
   * on at this step.
   */
  protected describe(): CreditConditions {
    return { Title: 'Предварительные условия' };
  }
}
