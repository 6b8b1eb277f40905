/*
 * Lists the programs of one group of deposits, each with its term, rate, payment of interest and
 * smallest sum. The class inherits its data and the state of reading from DepositGroupPage and
 * adds only the text of the term. Names, rates and payment types are turned into text by the pipes
 * of this folder, and the sum by the money component. Rows are tracked by the id of the program,
 * so ids have to differ within a group.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { DepositProgramDto } from 'corvane/products/deposits/programs/deposit-program.dto';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { DepositGroupPage } from './deposit-group.page';
import { DepositGroupNamePipe, DepositPercentPaymentTypesPipe, DepositRatePipe } from './deposit.pipes';

/** All rates of a deposit, with their terms and sums. */
@Component({
  selector: 'deposit-info-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    DepositGroupNamePipe,
    DepositPercentPaymentTypesPipe,
    DepositRatePipe,
    MoneyComponent,
    PageComponent,
    TranslatePipe,
  ],
  template: `
    <app-page title="Все условия" failedText="Не удалось получить условия депозита" [of]="reading" [emptyText]="goneText">
      @if (group; as deposit) {
        <app-container-with-shadow>
          <h2>{{ deposit.name | depositGroupName }}</h2>
          @for (program of deposit.items; track program.id) {
            <div class="program">
              <p class="line">
                <span>{{ 'Дней: {{range}}' | translate: { range: getDays(program) } }}</span>
                <b>{{ program.percentValue | depositRate }}</b>
              </p>
              <p class="line small">
                <span>{{ 'Проценты' | translate }}: {{ program.percentPaymentTypes | depositPercentPaymentTypes }}</span>
                <span class="sum"
                  >{{ 'от::amount' | translate }} <kw-money cutValue [amount]="program.minAmount" [currency]="program.currIsoCode"
                /></span>
              </p>
            </div>
          }
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styles: `
    h2 {
      margin-bottom: var(--space-2);
      overflow-wrap: anywhere;
    }

    .program {
      padding: var(--space-3) 0;
    }

    .program + .program {
      border-top: 1px solid var(--border);
    }

    .line {
      display: flex;
      gap: var(--space-3);
      justify-content: space-between;
    }

    .small {
      font: var(--font-small);
      color: var(--text-muted);
    }

    .sum {
      flex: none;
    }
  `,
})
export class InfoComponent extends DepositGroupPage {
  /**
   * Writes a single number when both ends of the term are equal: 91 and 91 give "91", while 91 and
   * 180 give "91 – 180". The template passes the result as the `range` parameter of a translated
   * text, so the word for days belongs to the translation and isn't added here.
   */
  protected getDays({ validDayFrom, validDayTo }: DepositProgramDto): string {
    return validDayFrom === validDayTo ? String(validDayFrom) : `${validDayFrom} – ${validDayTo}`;
  }
}
