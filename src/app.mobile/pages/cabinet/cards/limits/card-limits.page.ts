/*
 * Shows the limits of one type, for the card or for its account, and runs the change of a limit
 * from opening to result. `show` loads the limits of both types into `allLimits`, and `Limits`
 * narrows them by the type in the route. `changeLimit` opens the editing state and `finish` ends
 * it, keeping the claim as the result to show. Two signals of `CardLimitsService` drive the page
 * from its modals: one reads the data again, the other opens the last changed limit once more.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, tap } from 'rxjs';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { DocumentCardLimitChangeModel } from 'corvane/products/cards/claims/document-card-limit-change.model';
import { CardLimitType } from 'corvane/products/cards/enums/card-limits.enums';
import { CardLimitAmounts, CardLimitViewModel, noLimit } from 'corvane/products/cards/limits/card-limit.view-model';
import { CardLimitsService } from 'corvane/products/cards/limits/card-limits.service';
import { CardModel } from 'corvane/products/core/models/card.model';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { CardAreaPage } from 'src/app.mobile/custom.module/cards/card-area-page';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { CardLimitDocumentModalComponent } from './card-limit-document-modal.component';
import { CardLimitModalComponent } from './card-limit-modal.component';

/** The spending limits of a card, or of all cards of an account: the address tells which. */
@Component({
  selector: 'card-limits-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CardLimitDocumentModalComponent,
    CardLimitModalComponent,
    CustomModalComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    CustomIconComponent,
    MoneyComponent,
    PageComponent,
    TranslatePipe,
  ],
  templateUrl: './card-limits.page.html',
  styleUrl: './card-limits.page.scss',
})
export class CardLimitsPage extends CardAreaPage {
  /** The limits of the card and of its account. */
  allLimits: CardLimitViewModel[] = [];
  /** The limit that the user has last opened to change it. */
  changed?: CardLimitViewModel;
  isChanging = false;
  result?: DocumentCardLimitChangeModel;

  /**
   * A template can't see imported constants, so this one is exposed as a field.
   */
  protected readonly noLimit = noLimit;

  constructor(private readonly _limits: CardLimitsService) {
    super();
  }

  /**
   * Route parameters are strings, so '1' becomes 1 before it is compared with the enum. A missing
   * parameter gives NaN, which equals no type, and `Limits` is then empty.
   */
  get LimitType(): CardLimitType {
    return Number(this._route.snapshot.params['type']);
  }

  /**
   * Filtered afresh at each read, so it follows a reload of `allLimits` with nothing to keep in
   * step.
   */
  get Limits(): CardLimitViewModel[] {
    return this.allLimits.filter(({ Type }) => Type === this.LimitType);
  }

  get title(): string {
    return this.LimitType === CardLimitType.Card ? 'Лимиты по карте' : 'Лимиты по счёту';
  }

  override ionViewWillEnter(): void {
    super.ionViewWillEnter();
    // Ionic keeps pages in its stack and calls this hook at each entry, so the subscriptions
    // belong to the inherited `_visit` and not to the component's creation.
    this._visit.add(this._limits.RefreshLimits$.subscribe(() => this.reading.refresh()));
    // A repeat signal does nothing if no limit has been opened yet.
    this._visit.add(this._limits.RepeatLimitChange$.subscribe(() => this.changed && this.changeLimit(this.changed)));
  }

  changeLimit(limit: CardLimitViewModel): void {
    // The list may have new values by now, as one of the periods may have changed.
    this.changed = this.Limits.find(({ Key }) => Key === limit.Key);
    this.isChanging = true;
  }

  /**
   * Called without a claim, it also clears an earlier result, so an old outcome can't appear after
   * a cancelled change.
   */
  protected finish(claim?: DocumentCardLimitChangeModel): void {
    this.isChanging = false;
    this.result = claim;
  }

  /** The limit's periods, each with its remaining amount. */
  protected getPeriods({ DayLimit, MonthLimit }: CardLimitViewModel): { title: string; amounts: CardLimitAmounts }[] {
    // The day comes before the month, and a period that the limit lacks adds no entry. A limit
    // with just a month part gives one element, 'В месяц'.
    return [
      ...(DayLimit ? [{ title: 'В день', amounts: DayLimit }] : []),
      ...(MonthLimit ? [{ title: 'В месяц', amounts: MonthLimit }] : []),
    ];
  }

  protected override show(card: CardModel): Observable<unknown> {
    // The list is stored as a side effect of `tap` when the caller subscribes; this method doesn't
    // subscribe itself. Whoever calls it must do so, or `allLimits` keeps its old content.
    return this._limits.getLimits(card).pipe(tap((limits) => (this.allLimits = limits)));
  }
}
