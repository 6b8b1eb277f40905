/*
 * Lists the accounts that share the chosen package, with the price and dates of each, and leads to
 * the details of an account or to the order form for another one. The choice lives in
 * TariffsService, where the tariff list puts it; this page copies it on entry, shows it at once
 * and then replaces it with a fresh answer. Without a stored choice the user is sent back to the
 * tariff list. Leaving the page cancels the request that is still running.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CompanyTariff, TariffsService } from 'corvane/rko/tariffs.service';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { FormatAccountNumberPipe } from 'corvane/shared/pipes/format-account-number.pipe';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { TariffPriceComponent } from './tariff-price.component';

/** The company's accounts with a certain package. */
@Component({
  selector: 'app-tariff-with-accounts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DatePipe,
    FormatAccountNumberPipe,
    PageComponent,
    TariffPriceComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Тариф">
      @if (selectedTariff; as tariff) {
        <section>
          <h2>"{{ tariff.ServicePackageName }}"</h2>
          @if (tariff.ServiceDescription) {
            <p class="muted">{{ tariff.ServiceDescription }}</p>
          }
          <app-container-with-shadow>
            @for (account of tariff.Accounts; track account.Id) {
              <app-container-with-arrow (click)="open('with-accounts', account.Id)">
                <div class="account">
                  <span>{{ account.TypeCaption }}</span>
                  <span class="muted">{{ account.Number | formatAccountNumber }}</span>
                  @if (account.Variant) {
                    <tariff-price [tariff]="account.Variant" />
                  }
                  <span class="muted">
                    {{ account.Package.DateBegin | date: 'dd.MM.yyyy' }} - {{ account.Package.DateEnd | date: 'dd.MM.yyyy' }}
                  </span>
                </div>
              </app-container-with-arrow>
            }
          </app-container-with-shadow>
          @if (tariff.Accounts.length > 1 && !tariff.isWithdrawn) {
            <app-custom-button type="secondary" (click)="open(tariff.Id!)">{{ 'Добавить счет' | translate }}</app-custom-button>
          }
        </section>
      }
    </app-page>
  `,
  styleUrl: './tariffs.scss',
})
export class TariffWithAccountsComponent {
  /**
   * While this is null, the template draws the page without its section.
   */
  selectedTariff: CompanyTariff | null = null;

  private _reading?: Subscription;

  constructor(
    private readonly _tariffs: TariffsService,
    private readonly _router: Router,
  ) {}

  /**
   * The redirect replaces the history entry, as going back to this page without a chosen tariff
   * would just redirect once more.
   */
  ionViewWillEnter(): void {
    this.getSelectedTariff();
    // After a reload no tariff is chosen.
    if (!this.selectedTariff) void this._router.navigate(['/cabinet/tariffs'], { replaceUrl: true });
    else this._readAgain(this.selectedTariff);
  }

  ionViewWillLeave(): void {
    // The optional call covers the visit that ends in a redirect, where no request was started.
    this._reading?.unsubscribe();
  }

  getSelectedTariff(): void {
    this.selectedTariff = this._tariffs.getSelectedTariff() ?? null;
  }

  /** A request may have given an account another package since the list was shown. */
  private _readAgain({ PackagePrefix }: CompanyTariff): void {
    // The subscription is kept so that leaving the page can stop it; otherwise a late answer would
    // still change the chosen tariff in the service.
    this._reading = this._tariffs.getTariffs().subscribe({
      next: ({ withAccounts, withoutAccounts }) => {
        // Both lists are searched, because a package may have lost its last account since the list
        // was shown and then stands among those without accounts. The prefix serves as the key.
        const found = [...withAccounts, ...withoutAccounts].find((tariff) => tariff.PackagePrefix === PackagePrefix);
        // The service gets the new tariff first and the page then copies it back, so the two don't
        // hold different versions.
        this._tariffs.selectTariff(found);
        this.getSelectedTariff();
      },
      // Without an answer the page keeps the data of the list.
      error: () => undefined,
    });
  }

  /**
   * Each argument becomes a segment of the address: 'with-accounts' and '7' lead to
   * /cabinet/tariffs/with-accounts/7, the details of an account, while a single 5 leads to
   * /cabinet/tariffs/5, the order form.
   */
  protected open(...path: (string | number)[]): void {
    void this._router.navigate(['/cabinet/tariffs', ...path]);
  }
}
