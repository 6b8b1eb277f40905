/*
 * Shows the start page of the demo: a short explanation, two sample accounts and a sign-in button.
 * The accounts are constants drawn by the template, and nothing is loaded for them. Both the
 * account rows and the button lead to the sign-in page, the rows through a router link and the
 * button through signIn().
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

@Component({
  selector: 'demo-main',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    MoneyComponent,
    PageComponent,
    RouterLink,
    TranslatePipe,
  ],
  template: `
    <app-page title="Демо-режим" [showBack]="false">
      <p>{{ 'Так выглядит кабинет вашей компании. Войдите, чтобы увидеть настоящие счета.' | translate }}</p>
      <app-container-with-shadow>
        @for (account of accounts; track account.number) {
          <app-container-with-arrow routerLink="/account/login">
            <span class="row">
              <span>
                {{ account.title | translate }}
                <small>{{ account.number }}</small>
              </span>
              <kw-money [amount]="account.amount" [currency]="account.currency" />
            </span>
          </app-container-with-arrow>
        }
      </app-container-with-shadow>
      <app-custom-button (click)="signIn()">{{ 'Войти' | translate }}</app-custom-button>
    </app-page>
  `,
  styleUrl: './demo-page.scss',
  styles: `
    app-custom-button {
      margin-top: var(--space-6);
    }
  `,
})
export class DemoMainComponent {
  /**
   * The number is the tracking key of a row, so it must be unique. It is already masked and shown
   * as it stands, while the title is looked up as a translation key. Amount and currency go to the
   * money component separately, so the amount stays a plain number.
   */
  readonly accounts = [
    { title: 'Расчётный счёт', number: '•• 1234', amount: 1_250_000, currency: 'RUB' },
    { title: 'Валютный счёт', number: '•• 5678', amount: 12_400, currency: 'USD' },
  ];

  constructor(private readonly _router: Router) {}

  /**
   * The address begins with a slash and is resolved from the root, whatever demo page is open. The
   * promise of the navigation is deliberately not awaited.
   */
  signIn(): void {
    void this._router.navigateByUrl('/account/login');
  }
}
