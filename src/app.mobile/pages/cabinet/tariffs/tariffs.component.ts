import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { keepForCompany } from 'corvane/core/storage/company-holder';
import { CompanyTariff, CompanyTariffs, TariffsService } from 'corvane/rko/tariffs.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';

/** The packages that serve the company's accounts, and the others on offer. */
@Component({
  selector: 'app-tariffs',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    DatePipe,
    FormatAccountNumberPipe,
    KwNavigateBarModule,
    LoadStateComponent,
    TranslatePipe,
  ],
  templateUrl: './tariffs.component.html',
  styleUrl: './tariffs.scss',
})
export class TariffsComponent {
  failed = false;

  /** The page may be kept while the user goes on to another company. */
  private readonly _known = keepForCompany<CompanyTariffs | undefined>(() => undefined);
  private _visit = new Subscription();

  constructor(
    private readonly _tariffs: TariffsService,
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
  ) {}

  get loading(): boolean {
    return !this._known.value;
  }

  get tariffsWithAccounts(): CompanyTariff[] {
    return this._known.value?.withAccounts ?? [];
  }

  get tariffsWithoutAccounts(): CompanyTariff[] {
    return this._known.value?.withoutAccounts ?? [];
  }

  /** The account for which the user has come here. */
  get selectedAccountId(): string | undefined {
    return this._tariffs.selectedAccountId;
  }

  ionViewWillEnter(): void {
    this._tariffs.selectedAccountId = this._route.snapshot.queryParamMap.get('accountId') ?? undefined;
    this.read();
  }

  ionViewWillLeave(): void {
    this._visit.unsubscribe();
  }

  read(): void {
    this.failed = false;
    this._visit = this._tariffs.getTariffs().subscribe({
      next: (tariffs) => (this._known.value = tariffs),
      error: () => (this.failed = true),
    });
  }

  selectTariff(tariff: CompanyTariff): void {
    this._tariffs.selectTariff(tariff);
    const isOwn = tariff.Accounts.length > 0 && !this.selectedAccountId;
    void this._router.navigate(['/cabinet/tariffs', isOwn ? 'with-accounts' : tariff.Id]);
  }
}
