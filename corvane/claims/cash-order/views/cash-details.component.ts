/*
 * Shows two parts that the views of cash claims share: the office and the table of banknotes. The
 * office component takes a code, looks the office up in the directory and shows nothing until the
 * answer arrives. The banknote component makes no requests: it filters the lines it is given and
 * hides the table when none remain. A row shows its total, or its amount when the total is empty
 * or 0.
 */
import { ChangeDetectionStrategy, Component, Input, OnDestroy } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { AtmModel } from 'corvane/atm/atm.model';
import { AtmService } from 'corvane/atm/atm.service';
import { NominalDto } from 'corvane/claims/cash-order/data/nominal.model';
import { parseNumber } from 'corvane/core/utils/number.utils';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { MoneyComponent } from 'corvane/shared/components/money/money.component';

/** The office of a claim about cash, with the data from the directory. */
@Component({
  selector: 'cash-office',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KeyValueComponent, TranslatePipe],
  template: `
    @if (office) {
      <app-key-value [key]="title" [value]="office.Objname || (denyText | translate)" />
      <app-key-value key="Адрес отделения" [value]="office.Addr || (denyText | translate)" />
      <app-key-value key="Часы работы" [value]="office.Worktime || (denyText | translate)" />
    }
  `,
})
export class CashOfficeComponent implements OnDestroy {
  @Input() title = 'Офис выдачи';

  office?: AtmModel;
  /**
   * Stands in for a field that the directory left empty. It isn't shown when the office itself
   * wasn't found.
   */
  protected readonly denyText = 'Нет информации';
  private _reading?: Subscription;

  constructor(private readonly _atms: AtmService) {}

  @Input({ required: true }) set code(code: string | undefined) {
    // The earlier request is dropped first, as its late answer would otherwise put the old office
    // under the new code.
    this._reading?.unsubscribe();
    // Cleared at once, so the former office isn't shown while the new one is being read, or when
    // the new code is empty.
    this.office = undefined;
    // A failed request leaves the office undefined and its block hidden. The empty handler keeps
    // RxJS from reporting the error as unhandled.
    if (code)
      this._reading = this._atms.getBranchByAbsCode(code).subscribe({ next: (office) => (this.office = office), error: () => undefined });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }
}

/** The banknotes of an order. */
@Component({
  selector: 'cash-banknotes',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [MoneyComponent, TranslatePipe],
  template: `
    @if (shown.length) {
      <table>
        <caption>
          {{
            'Номиналы' | translate
          }}
        </caption>
        <tr>
          <th scope="col">{{ 'номинал' | translate }}</th>
          <th scope="col">{{ 'кол-во (шт.)' | translate }}</th>
          <th scope="col">{{ 'сумма' | translate }}</th>
        </tr>
        @for (item of shown; track $index) {
          <tr>
            <td>{{ item.denomination }}</td>
            <td>{{ item.count }}</td>
            <td><kw-money currency="RUB" [amount]="item.total || item.amount" /></td>
          </tr>
        }
      </table>
    }
  `,
  styles: `
    table {
      width: 100%;
      margin-top: var(--space-3);
      border-top: 1px solid var(--border);
      border-collapse: collapse;
    }

    caption {
      padding: var(--space-3) 0 var(--space-1);
      font: var(--font-body-strong);
      text-align: start;
    }

    th {
      font: var(--font-small);
      color: var(--text-muted);
    }

    th,
    td {
      padding: var(--space-1) 0;
      text-align: end;
      overflow-wrap: anywhere;

      &:first-child {
        text-align: start;
      }
    }
  `,
})
export class CashBanknotesComponent {
  protected shown: NominalDto[] = [];

  @Input({ required: true }) set items(items: NominalDto[] | undefined) {
    // Lines with a count of 0 are left out: counts of 2, 0 and 5 give two rows. Missing items
    // become an empty list, since the template reads its length.
    this.shown = items?.filter(({ count }) => parseNumber(count)) ?? [];
  }
}
