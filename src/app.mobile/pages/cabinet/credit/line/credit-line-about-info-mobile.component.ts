import { ChangeDetectionStrategy, Component } from '@angular/core';

import { unifyRuble } from 'corvane/core/models/money';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { DateFormatPipe } from 'corvane/shared/pipes/date-format.pipe';
import { LoanFrameComponent } from '../product/loan-frame.component';
import { CreditLineInfoPage } from './credit-line-info.page';

/** The terms of a credit line. */
@Component({
  selector: 'credit-line-about',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, DateFormatPipe, KeyValueComponent, KwNavigateBarModule, LoanFrameComponent],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="О кредите" />
      <loan-frame [page]="this" [ready]="!!CreditLine">
        @if (CreditLine; as line) {
          <app-container-with-shadow>
            @if (line.CreditDocNumber) {
              <app-key-value key="Номер кредитного договора" [value]="line.CreditDocNumber" />
            }
            <app-key-value key="Лимит" [value]="line.CreditSum" [currency]="line.Balance.Currency" />
            <app-key-value key="Процентная ставка" [value]="line.FormattedInterestRate" />
            <app-key-value key="Валюта" [value]="unifyRuble(line.Balance.Currency)" />
            @if (line.RawBeginDate) {
              <app-key-value key="Действует с" [value]="line.RawBeginDate | dateFormat" />
            }
            @if (line.RawEndDate) {
              <app-key-value key="Действует до" [value]="line.RawEndDate | dateFormat" />
            }
          </app-container-with-shadow>
        }
      </loan-frame>
    </kw-content>
  `,
})
export class CreditLineAboutInfoMobileComponent extends CreditLineInfoPage {
  protected readonly unifyRuble = unifyRuble;
}
