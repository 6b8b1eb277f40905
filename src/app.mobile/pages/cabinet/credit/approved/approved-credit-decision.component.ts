import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { DocumentEndingService } from 'src/app.mobile/custom.module/document/document-ending.service';
import { ApprovedCreditService } from 'src/app.mobile/pages/cabinet/products/credits/approved-credit.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ClaimRecordPage } from '../claims/claim-record.page';
import { ClaimStepButtonsComponent } from '../claims/claim-step-buttons.component';
import { ApprovedCreditInfoComponent } from './approved-credit-info.component';
import { OfferFileService } from './offer-file.service';

/** The bank's offer on a claim: signed, it is a credit. */
@Component({
  selector: 'approved-credit-decision',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ApprovedCreditInfoComponent,
    ClaimStepButtonsComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    PageComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Оферта" [of]="reading">
      @if (record) {
        @let terms = record.orderInfo;
        <app-container-with-shadow>
          <approved-credit-info
            [requestedAmount]="terms?.requestedAmount"
            [loanTerm]="terms?.loanTerm"
            [interestRate]="terms?.interestRate"
            [commission]="terms?.loanAccOpeningComm"
          />
        </app-container-with-shadow>
        <app-container-with-shadow>
          <claim-step-buttons
            text="Подписать оферту"
            [type]="type"
            [id]="record.offer?.id"
            [busy]="isBusy"
            (sign)="signStep(toOffer(record))"
            (send)="sendStep(toOffer(record))"
          />
          <app-custom-button type="secondary" (click)="files.download(record)">{{ 'Скачать оферту' | translate }}</app-custom-button>
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styles: `
    app-custom-button {
      margin-top: var(--space-2);
    }
  `,
})
export class ApprovedCreditDecisionComponent extends ClaimRecordPage<ApprovedCreditDto> {
  protected readonly type = DocumentTypes.approved_credit_offer;

  constructor(
    route: ActivatedRoute,
    router: Router,
    ending: DocumentEndingService,
    private readonly _approvedCredits: ApprovedCreditService,
    private readonly _products: ProductService,
    protected readonly files: OfferFileService,
  ) {
    super(route, router, ending);
  }

  protected find(id: string): Observable<ApprovedCreditDto> {
    return this._approvedCredits.getApprovedCredit(id).pipe(
      map((record) => {
        if (!record.offer) throw ErrorModel.create('Банк ещё не подготовил оферту');
        return record;
      }),
    );
  }

  protected toOffer({ offer }: ApprovedCreditDto): DocumentIdentity {
    return new DocumentIdentity(DocumentModules.rozuvoz, this.type, offer?.id);
  }

  /** The credit is there. */
  protected override onSent(): void {
    this._approvedCredits.setDataChanged();
    this._products.updateAllKinds();
  }
}
