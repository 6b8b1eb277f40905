/*
 * Loads the company's tariffs on each entry, splits them into those with and without accounts, and
 * sends the user on from the one they pick. The picked tariff and the account the user came from
 * are kept in TariffsService, where the next pages look for them. That account also influences
 * which page opens.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { Reading } from 'corvane/core/http-requests/reading';
import { CompanyTariff, TariffsService } from 'corvane/rko/tariffs.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { TariffPriceComponent } from './tariff-price.component';

/** The packages of the company's accounts, and the other packages that can be ordered. */
@Component({
  selector: 'app-tariffs',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    DatePipe,
    FormatAccountNumberPipe,
    PageComponent,
    TariffPriceComponent,
    TranslatePipe,
  ],
  templateUrl: './tariffs.component.html',
  styleUrl: './tariffs.scss',
})
export class TariffsComponent {
  /**
   * The service is reached inside the arrow function, when the reading runs, as a field
   * initialiser may run before the constructor parameters are assigned.
   */
  readonly tariffs = new Reading(() => this._tariffs.getTariffs());

  constructor(
    private readonly _tariffs: TariffsService,
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
  ) {}

  get tariffsWithAccounts(): CompanyTariff[] {
    // Empty until the first answer has arrived, so the template needs no check for a missing
    // value.
    return this.tariffs.value?.withAccounts ?? [];
  }

  get tariffsWithoutAccounts(): CompanyTariff[] {
    return this.tariffs.value?.withoutAccounts ?? [];
  }

  /** The account from whose page the user has come. */
  get selectedAccountId(): string | undefined {
    return this._tariffs.selectedAccountId;
  }

  ionViewWillEnter(): void {
    // Also clears the account when the query has none; otherwise one from an earlier visit would
    // be proposed in the order form.
    this._tariffs.selectedAccountId = this._route.snapshot.queryParamMap.get('accountId') ?? undefined;
    this.tariffs.resume();
  }

  ionViewWillLeave(): void {
    this.tariffs.end();
  }

  selectTariff(tariff: CompanyTariff): void {
    // Stored before navigating, because the page with the accounts redirects back here if it finds
    // no chosen tariff.
    this._tariffs.selectTariff(tariff);
    // A package that is no longer sold can't be ordered for another account.
    const isOwn = tariff.isWithdrawn || (tariff.Accounts.length > 0 && !this.selectedAccountId);
    // A package with two accounts opens its accounts, but with accountId in the query it opens the
    // order form. A withdrawn one opens its accounts in both cases.
    void this._router.navigate(['/cabinet/tariffs', isOwn ? 'with-accounts' : tariff.Id]);
  }
}
