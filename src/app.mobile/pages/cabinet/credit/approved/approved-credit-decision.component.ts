/*
 * Presents the terms of the bank's offer and lets the user sign, send or download it. find() reads
 * the claim and refuses one without an offer, so the template always has a document to sign.
 * show() then looks up the account for the fee separately, and the terms don't wait for it.
 * Signing and sending go through the base class with the offer's identity, and after sending
 * onSent() has the changed data read again.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { map, Observable } from 'rxjs';

import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentIdentity } from 'corvane/document/core/document-identity';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { ApprovedCreditService } from 'src/app.mobile/pages/cabinet/products/credits/approved-credit.service';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ClaimRecordPage } from '../claims/claim-record.page';
import { ClaimStepButtonsComponent } from '../claims/claim-step-buttons.component';
import { ApprovedCreditInfoComponent } from './approved-credit-info.component';
import { OfferFileService } from './offer-file.service';

/** The bank's offer for a claim: with the signature the credit is granted. */
@Component({
  selector: 'approved-credit-decision',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ApprovedCreditInfoComponent,
    ClaimStepButtonsComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    KeyValueComponent,
    MoneyComponent,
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
          @if (account) {
            <app-key-value key="Счёт списания комиссии">
              {{ account.Alias || account.Title }} {{ account.SmallNumber }}
              <small>{{ 'Доступно' | translate }}: <kw-money [amount]="account.Available" [currency]="account.Currency" /></small>
            </app-key-value>
          }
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
  /**
   * Used by the step buttons and by toOffer() alike, so that both mean the same document.
   */
  protected readonly type = DocumentTypes.approved_credit_offer;
  /** The account that gets the money and pays the fee. */
  protected account?: AccountModel;

  constructor(
    private readonly _approvedCredits: ApprovedCreditService,
    private readonly _products: ProductService,
    protected readonly files: OfferFileService,
  ) {
    super();
  }

  protected find(id: string): Observable<ApprovedCreditDto> {
    return this._approvedCredits.getApprovedCredit(id).pipe(
      map((record) => {
        // Thrown inside map, it becomes an error of the stream, and the page shows its text as a
        // failed reading instead of terms with nothing to sign.
        if (!record.offer) throw ErrorModel.create('Банк ещё не подготовил оферту');
        return record;
      }),
    );
  }

  protected override show({ orderInfo }: ApprovedCreditDto): void {
    // A second request after the record, since the account number stands in its orderInfo. Until
    // the list arrives the account is undefined and its block is left out.
    this._add(this._products.getList(), ({ Accounts }) => {
      // Renamed while destructuring so as not to hide the global Number. The match is exact: if no
      // account bears the number, for instance because orderInfo is missing, the page goes without
      // the account.
      this.account = Accounts.find(({ Number: number }) => number === orderInfo?.accNumber);
    });
  }

  protected toOffer({ offer }: ApprovedCreditDto): DocumentIdentity {
    // Takes the id of the offer, not of the claim. The claim's id together with the offer's type
    // would name a document that doesn't fit.
    return new DocumentIdentity(DocumentModules.rozuvoz, this.type, offer?.id);
  }

  /** The credit exists now, so the products are read again. */
  protected override onSent(): void {
    // Two sources are affected: the approved credits, from which the claim pages read their
    // record, and the product lists, in which the new credit has yet to appear.
    this._approvedCredits.setDataChanged();
    this._products.updateAllKinds();
  }
}
