import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditTrancheCorporateViewModel } from 'corvane/products/credits/details/credit-tranche-corporate.view-model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { CreditLineAreaPage } from '../product/credit-area.page';
import { LoanFrameComponent } from '../product/loan-frame.component';

/** The tranches of a credit line, the newest first. */
@Component({
  selector: 'credit-line-tranches',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    KwNavigateBarModule,
    LoanFrameComponent,
    MoneyComponent,
    TranslatePipe,
  ],
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar title="Кредитная линия" />
      <loan-frame [page]="this" [ready]="!!tranches" [empty]="!tranches?.length" emptyText="Нет траншей">
        <app-container-with-shadow>
          @for (tranche of tranches; track tranche.Id) {
            <app-container-with-arrow (click)="openTranche(tranche.Id)">
              {{ tranche.Title }}
              <span class="muted">{{ tranche.FormattedDate }}</span>
              <span><kw-money [amount]="tranche.Amount" [currency]="tranche.Currency" /></span>
              @if (tranche.statusCaption) {
                <span class="muted" [class.expired]="tranche.viewStatus === 'expired'">{{ tranche.statusCaption | translate }}</span>
              }
            </app-container-with-arrow>
          }
        </app-container-with-shadow>
      </loan-frame>
    </kw-content>
  `,
  styles: `
    span {
      display: block;
    }

    .muted {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .expired {
      color: var(--danger);
    }
  `,
})
export class CreditLineTranchesInfoMobileComponent extends CreditLineAreaPage {
  tranches?: CreditTrancheCorporateViewModel[];

  protected override show({ Credits }: CreditLineModel): void {
    this.tranches = Credits.map((tranche) => new CreditTrancheCorporateViewModel(tranche)).sort(
      (one, other) => Number(other.Date ?? 0) - Number(one.Date ?? 0),
    );
  }

  protected openTranche(id: string): void {
    void this._router.navigate(['/cabinet/credit', id]);
  }
}
