import { Directive, inject } from '@angular/core';
import { map, Observable } from 'rxjs';

import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { Constants } from 'corvane/core/utils/constants';
import { DocumentId, DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ITemplateRouteResolver } from 'corvane/document/i-template-route.resolver';
import { ProductService } from 'corvane/products/core/product.service';
import { CreditService } from 'corvane/products/credits/credit.service';
import { CreditConditions, CreditPrerequisitesViewModel } from 'corvane/products/credits/express/credit-prerequisites.view-model';
import { ExpressCreditClaimDto } from 'corvane/products/credits/express/express-credit-claim.dto';
import { ClaimRecordPage } from '../claims/claim-record.page';

/** A step of a claim for an express credit: the current terms, and a document of the bank to sign. */
@Directive()
export abstract class ExpressCreditStepPage extends ClaimRecordPage<ExpressCreditClaimDto> {
  abstract readonly title: string;
  abstract readonly buttonText: string;
  /** The caption of the button that shows the document before it is signed. */
  readonly printText: string = 'Печать заявки';
  /** The page shows advice on what to check before signing. */
  readonly hasAdvice: boolean = false;
  isAdviceShown = false;
  conditions?: CreditPrerequisitesViewModel;

  protected abstract readonly type: DocumentTypes;
  protected readonly _credits = inject(CreditService);
  private readonly _products = inject(ProductService);
  private readonly _printer = inject(ITemplateRouteResolver);

  protected abstract getStepId(claim: ExpressCreditClaimDto): DocumentId | undefined;
  /** The page's text about the terms. */
  protected abstract describe(claim: ExpressCreditClaimDto): CreditConditions;

  sign(claim: ExpressCreditClaimDto): void {
    this.signStep(this._toStep(claim));
  }

  send(claim: ExpressCreditClaimDto): void {
    this.sendStep(this._toStep(claim));
  }

  print(claim: ExpressCreditClaimDto): void {
    this._printer.printDocument(this.getStepId(claim) ?? '');
  }

  toggleAdvice(): void {
    this.isAdviceShown = !this.isAdviceShown;
  }

  protected find(id: string): Observable<ExpressCreditClaimDto> {
    return this._credits.getExpressCreditsNKK().pipe(
      map((claims) => {
        const claim = claims.find((one) => String(one.id) === id);
        if (!claim || !this.getStepId(claim)) throw ErrorModel.create('Этот шаг заявки сейчас недоступен');
        this.conditions = new CreditPrerequisitesViewModel({
          Amount: claim.amount,
          Term: claim.term,
          InterestRate: claim.interestRate,
          Currency: Constants.BaseCode[claim.currCode ?? ''],
          ...this.describe(claim),
        }).calculateMonthlyPayment();
        return claim;
      }),
    );
  }

  /** The last step grants the credit, so the products are read again. */
  protected override onSent(): void {
    this._products.updateAllKinds();
  }

  protected _toStep(claim: ExpressCreditClaimDto): DocumentIdentity {
    return new DocumentIdentity(DocumentModules.rozuvoz, this.type, this.getStepId(claim));
  }
}
