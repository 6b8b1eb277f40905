/*
 * Fills in the offer's part of a claim step: captions, document type, id and the text about the
 * commission. Reading the claim, working out the monthly payment, printing and signing come from
 * ExpressCreditStepPage, which calls getStepId and describe while it loads the claim.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';

import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CreditConditions } from 'corvane/products/credits/express/credit-prerequisites.view-model';
import { ExpressCreditClaimDto } from 'corvane/products/credits/express/express-credit-claim.dto';
import { ExpressCreditStepPage } from './express-credit-step.page';
import { expressStepPieces } from './express-step-pieces';

/** The bank's decision: with the signature the credit is granted. */
@Component({
  selector: 'express-credits-decision',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: expressStepPieces,
  templateUrl: './express-credit-step.page.html',
  styleUrl: './express-credit-step.page.scss',
})
export class ExpressCreditsDecisionComponent extends ExpressCreditStepPage {
  readonly title = 'Оферта';
  readonly buttonText = 'Подписать оферту';
  override readonly printText = 'Печать оферты';
  override readonly hasAdvice = true;
  protected readonly type = DocumentTypes.express_credit_offer_nkk;

  /**
   * While the claim has no offerId, find in the base class fails with its message that the step is
   * unavailable, so the page doesn't offer an empty document for signing.
   */
  protected getStepId({ offerId }: ExpressCreditClaimDto) {
    return offerId;
  }

  /**
   * Spread after the amount, term, rate and currency, so a key repeated here would replace the
   * base class's value.
   */
  protected describe(claim: ExpressCreditClaimDto): CreditConditions {
    return {
      Title: 'Условия кредита',
      Commission: claim.loanAccOpeningComm,
      BottomSubTitle: 'Комиссия списывается со счета перед зачислением кредита',
      BottomSubText:
        'Убедитесь, что на выбранном счете достаточно средств. Если за 3 рабочих дня сумма комиссии не появится на счете, кредит будет отменен',
    };
  }
}
