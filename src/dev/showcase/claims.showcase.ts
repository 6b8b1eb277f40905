/*
 * Shows the read-only views of several claims, each fed with a small claim object. Views that look
 * up an account or a card by id get stub services from this component's providers, which answer at
 * once with the two constants below. Claims for issuing a card are built by the create helper, the
 * others are written straight into the template.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { of } from 'rxjs';

import { DocumentCardsReplenishmentItemModel } from 'corvane/claims/service-orders/document-cards-replenishment-item.model';
import {
  CardAutoReissueRequestComponent,
  CorpCardAccReplComponent,
  RequestNsoComponent,
  SpbRequestToConnectionComponent,
} from 'corvane/claims/views/coming-claim-views';
import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { AccountService } from 'corvane/products/accounts/account.service';
import { CardService } from 'corvane/products/cards/card.service';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { DocumentCorporateCardCreateModel } from 'corvane/products/cards/issue/document-corporate-card-create.model';
import { OpenCardRequestCheckStatusComponent } from 'corvane/products/cards/issue/open-card-request-check-status.component';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { DevStateComponent } from '../dev-state.component';

const account = new AccountModel({ id: '1', number: '40702810500000001234', currency: 'RUB' } as never);
/**
 * CardNumber is set on the finished model, past its constructor, so the value is shown with just
 * this masking.
 */
const card = Object.assign(new CardModel(), { CardNumber: '2204 **** **** 1234' });

/**
 * The stubs apply to this component and the widgets inside it. They ignore the id and have one
 * method each, so a view that starts calling another method of these services needs it added here.
 * Angular rebuilds an object literal in a template only when a value bound inside it changes, so
 * the claims keep their identity between checks.
 */
@Component({
  selector: 'claims-showcase',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CardAutoReissueRequestComponent,
    CorpCardAccReplComponent,
    DevStateComponent,
    OpenCardRequestCheckStatusComponent,
    RequestNsoComponent,
    SpbRequestToConnectionComponent,
  ],
  providers: [
    { provide: AccountService, useValue: { getAccount: () => of(account) } },
    { provide: CardService, useValue: { getCard: () => of(card) } },
  ],
  template: `
    <dev-state name="Выпуск карты"><app-open-card-request-check-status [claim]="plastic" /></dev-state>
    <dev-state name="Выпуск виртуальной карты"><app-open-card-request-check-status [claim]="virtual" /></dev-state>
    <dev-state name="Автоперевыпуск карты"><app-card-auto-reissue-request [claim]="{ AccId: '1' }" /></dev-state>
    <dev-state name="Пополнение карточного счёта">
      <app-corp-card-acc-repl [claim]="{ AccId: '1', AccNumber: account.Number, Cards: cards }" />
    </dev-state>
    <dev-state name="Неснижаемый остаток">
      <app-request-nso [claim]="{ AccId: '1', Amount: 500000, DateBegin: day, DateEnd: day }" />
    </dev-state>
    <dev-state name="Подключение к СБП">
      <app-spb-request-to-connection [claim]="{ Phone: '79161234567', Email: 'buh@veter.example' }" />
    </dev-state>
  `,
})
export class ClaimsShowcaseComponent {
  protected readonly account = account;
  /**
   * Kept in a field so that the binding sees the same Date on every check; it serves as both the
   * start and the end of the period.
   */
  protected readonly day = new Date();
  protected readonly plastic = create(ViewCard.PLASTIC, DocumentStatuses.in_progress);
  protected readonly virtual = create(ViewCard.VIRTUAL, DocumentStatuses.end);
  /**
   * The amount is a string with a comma as its decimal mark, 15000,5 for fifteen thousand and a
   * half.
   */
  protected readonly cards = ['1234', '5678'].map(
    (cardVerifyDigits) => new DocumentCardsReplenishmentItemModel({ cardVerifyDigits, amount: '15000,5', name: 'Кравцова Анна' }),
  );
}

/**
 * The parameters carry the names of the model's properties so that the shorthand literals below
 * can assign them; inside the body, ViewCard is therefore the argument and not the enum.
 */
function create(ViewCard: ViewCard, Status: DocumentStatuses): DocumentCorporateCardCreateModel {
  const claim = Object.assign(new DocumentCorporateCardCreateModel(), { ViewCard });
  // Writes into the status object that the claim already has, keeping its class and other members.
  // The model's constructor must have created it, as Object.assign throws on an undefined target.
  Object.assign(claim.Status, { Status });
  return claim;
}
