/*
 * Asks the feature service whether a claim for a card with a new account can be made, and on a yes
 * starts the inherited form flow with account creation switched on. While the answer is pending
 * the form frame is on screen; a no replaces it with a notice that sends the user to an office.
 * Errors go to the inherited `fail`, and `initialize` then chooses between asking the question
 * again and handing over to the base class.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';

import { FeatureToggleService } from 'corvane/core/application/feature-toggle.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { DocumentOutcome } from 'corvane/document/form/document-outcome';
import { CardIssueConfig, CorporateCardCreateFormViewModel } from 'corvane/products/cards/issue/corporate-card-create-form.view-model';
import { ViewCard } from 'corvane/products/cards/enums/view-card.enum';
import { CardIssuePage } from './card-issue-page';
import { cardIssuePieces } from './card-issue-pieces';

const isAvailable = 'REQUEST/OPEN_ACC_CARD_REQUEST';

/**
 * These texts double as translation keys, as `getNotice` passes them to `instant`. The `Record`
 * type makes the compiler demand a title for a newly added `ViewCard` member.
 */
const titles: Record<ViewCard, string> = {
  [ViewCard.PLASTIC]: 'Заявление на открытие счета и выпуск бизнес-карты',
  [ViewCard.BUSINESS]: 'Заявление на открытие счета и выпуск премиальной карты',
  [ViewCard.VIRTUAL]: 'Заявление на открытие счета и выпуск виртуальный карты (без пластика)',
};

/** Orders a card together with a new account for it. */
@Component({
  selector: 'new-card-and-account',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: cardIssuePieces,
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Новая карта и счет" [onBack]="serviceAvailable ? undefined : backToCards" />
      @if (serviceAvailable) {
        <document-form-frame [page]="this">
          @if (Model) {
            <h2>{{ Model.getClaimTitle() | translate }}</h2>
          }
          @if (plastic) {
            <plastic-corporate-card-create-form [model]="plastic" [actualDataMessage]="true" />
          } @else if (virtual) {
            <virtual-corporate-card-create-form [model]="virtual" />
          }
        </document-form-frame>
      } @else {
        <page-content>
          <kw-notification-alert type="attention">{{
            'Для выпуска карты откройте карточный счет в офисе банка' | translate
          }}</kw-notification-alert>
          <app-custom-button type="link" (click)="backToCards()">{{ 'Отмена' | translate }}</app-custom-button>
        </page-content>
      }
    </kw-content>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-4);
    }
  `,
})
export class NewCardAndAccountComponent extends CardIssuePage {
  /**
   * Starts as true so that the refusal notice doesn't flash up before the answer has come.
   */
  serviceAvailable = true;
  /** The bank has said that such a claim can be made. */
  private _isKnown = false;

  constructor(
    private readonly _features: FeatureToggleService,
    private readonly _translate: TranslateService,
  ) {
    super();
  }

  override begin(): void {
    this.failure = '';
    this._features.isAvailableMobileService(isAvailable).subscribe({
      next: (available) => {
        // After a no, `_isKnown` stays false along with `serviceAvailable`, so nothing is started
        // and a later `initialize` without a config would ask again.
        this.serviceAvailable = this._isKnown = available;
        if (available) this.start({ initViewCard: this.kind.ViewCard, isAccCreateMode: true });
      },
      error: (failure) => this.fail(ErrorModel.safeCast(failure)),
    });
  }

  /** "Повторить" begins with the question whether there is such a claim, if that one has failed. */
  override initialize(config?: CardIssueConfig, isPrepared?: boolean): void {
    // A call that brings a config goes to the base class whatever the flag says, so the question
    // is repeated just for a bare call made before a yes.
    if (!config && !this._isKnown) this.begin();
    else super.initialize(config, isPrepared);
  }

  /** After a cancelled signature the claim is gone, and its form with it. */
  protected override giveUp(): void {
    // The draft is ended before leaving. There may be no `Model` yet, hence the check.
    if (this.Model) this._drafts.end(this.Model);
    void this._router.navigateByUrl('/cabinet/main');
  }

  protected override getNotice(outcome: DocumentOutcome, model: CorporateCardCreateFormViewModel): string | undefined {
    // Outcomes other than 'sent' keep the base class's text. For a sent virtual card the notice is
    // the `VIRTUAL` title, a space and 'отправлено в банк', with both parts translated separately.
    if (outcome !== 'sent') return super.getNotice(outcome, model);
    return `${this._translate.instant(titles[this.kind.ViewCard])} ${this._translate.instant('отправлено в банк')}`;
  }
}
