/*
 * Loads the holds and the card index of an account and shows them in one card with the balances.
 * Setting the `account` input stores the account and resumes `reading`, which calls `_read`; the
 * result comes back to the template through `Model`. `hasLimitations` decides between the card and
 * the text for an account without restrictions. A click on a hold opens its page, and the data of
 * the hold travels in the address.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { forkJoin, map, Observable, of } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { ProductService } from 'corvane/products/core/product.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { AccountLimitationViewModel } from '../view-models/account-limitation.view-model';
import { StaySummaryComponent } from './stay-summary.component';

/** How much of an account's money is held, and why. */
@Component({
  selector: 'account-limitation',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    KeyValueComponent,
    LoadStateComponent,
    StaySummaryComponent,
    TranslatePipe,
  ],
  template: `
    <kw-load-state
      failedText="Не удалось загрузить ограничения"
      emptyText="Ограничений по счёту нет"
      [of]="reading"
      [empty]="!hasLimitations"
    >
      @if (Model; as limitation) {
        <app-container-with-shadow>
          <h2>{{ limitation.Info | translate }}</h2>
          <app-key-value key="Остаток на счёте" [value]="limitation.PlanBalance" [currency]="limitation.Currency" />
          @if (limitation.AvailableBalance !== undefined) {
            <app-key-value key="Доступно" [value]="limitation.AvailableBalance" [currency]="limitation.Currency" />
          }
          @if (limitation.AmountCatalog1) {
            <app-key-value key="Ожидает акцепта" [value]="limitation.AmountCatalog1" [currency]="limitation.Currency" />
          }
          @if (limitation.AmountCatalog2) {
            <app-key-value key="Ожидает оплаты" [value]="limitation.AmountCatalog2" [currency]="limitation.Currency" />
          }
          @for (stay of limitation.Stays; track $index) {
            <app-container-with-arrow (click)="toDetail($index, stay)"><stay-summary [stay]="stay" /></app-container-with-arrow>
          }
        </app-container-with-shadow>
      }
    </kw-load-state>
  `,
})
export class AccountLimitationComponent {
  /** Doesn't reload by itself: the page passes a new account when something has changed. */
  readonly reading = new Reading(() => this._read(), { isFixed: true });

  /**
   * `_read` and `hasLimitations` take the account from here, so it must be set before either of
   * them runs.
   */
  protected _account!: AccountModel;

  constructor(
    private readonly _products: ProductService,
    private readonly _router: Router,
    private readonly _route: ActivatedRoute,
  ) {}

  @Input({ required: true }) set account(account: AccountModel) {
    this.load(account);
  }

  /**
   * Undefined as long as the reading holds no value; the template then renders no card.
   */
  get Model(): AccountLimitationViewModel | undefined {
    return this.reading.value;
  }

  /**
   * One source is enough: no stays but an `AmountCatalog2` of 500 gives true, while empty lists
   * and zero amounts give false. Before the first result, only the account's own `Stays` can make
   * it true.
   */
  protected get hasLimitations(): boolean {
    const { AmountCatalog1, AmountCatalog2, Stays } = this.Model ?? {};
    // The account may have restrictions although its `Arrests` flag, which makes this component ask for them, isn't set.
    return Boolean(Stays?.length || this._account.Stays?.length || AmountCatalog1 || AmountCatalog2);
  }

  load(account: AccountModel): void {
    // The order matters: `resume` can lead to `_read`, which takes the flags and numbers from this
    // field.
    this._account = account;
    this.reading.resume();
  }

  /** The address contains all data that the restriction's page shows. */
  toDetail(index: number, { Amount, BeginDate, Currency, Reason, StayOrganization }: AccountStayModel): void {
    // The id comes from the address of the current page, so the details open under the same
    // account segment.
    const { id } = this._route.snapshot.params;
    // `toISOString` writes the moment in UTC: midnight at UTC+3 becomes 21:00 of the day before,
    // and parsing the text gives the same moment again. A missing date becomes an empty text.
    const fields = { Amount, Currency, Reason, StayOrganization, BeginDate: BeginDate?.toISOString() ?? '' };
    // An object among the commands becomes matrix parameters of the segment before it. The third
    // hold gives .../limitation-detail/2;Amount=...;Currency=... because `$index` starts at 0.
    void this._router.navigate(['/cabinet/account', id, 'limitation-detail', index, fields]);
  }

  /** Asks only for the restrictions and documents that the account's flags announce. */
  private _read(): Observable<AccountLimitationViewModel> {
    const { Arrests, Card1, Card2, Id, Number: accountNumber } = this._account;
    return forkJoin([
      Arrests ? this._products.getAccountStays(accountNumber) : of([]),
      Card1 || Card2 ? this._products.readAccountCardIndex(Id) : of(null),
    ]).pipe(map(([stays, cardIndex]) => new AccountLimitationViewModel(this._account, stays, cardIndex)));
  }
}
