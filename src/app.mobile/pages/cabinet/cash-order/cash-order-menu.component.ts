/*
 * Shows the cash operations that are open to the user and leads to the chosen one. The full menu
 * is a constant; `PossibleStartsService` picks the allowed rows by their links, and the page
 * rebuilds its blocks from that choice whenever a new one arrives. A tap hands the row's link to
 * Ionic's navigation.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular';
import { Subscription } from 'rxjs';

import { Icons } from 'corvane/mobile/custom-icon/icons';
import { LinkBlock, LinkBlocksComponent } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';
import { PossibleStartsService } from '../payments/possible-starts.service';

const { cashByCheckbook, cashByPaper, cashChange, cashPayIn, newCheckbook } = pageAddresses;

const orders: LinkBlock[] = [
  {
    title: 'Получить наличные',
    rows: [
      { caption: 'Электронный чек', note: 'Без чековой книжки, можно сегодня', icon: Icons.cash, link: cashByCheckbook },
      { caption: 'Бумажный чек', note: 'Крупная сумма или купюры нужного номинала', icon: Icons.documents, link: cashByPaper },
      { caption: 'Подключить электронный чек', note: 'К счёту, с которого нужны наличные', icon: Icons.edit, link: newCheckbook },
    ],
  },
  {
    rows: [
      { caption: 'Внести наличные', note: 'Заявка на взнос в отделении', icon: Icons.plus, link: cashPayIn },
      { caption: 'Разменять наличные', note: 'Купюры и монеты нужного номинала', icon: Icons.exchange, link: cashChange },
    ],
  },
];

/** The menu of the orders for cash. */
@Component({
  selector: 'cash-order-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LinkBlocksComponent, PageComponent],
  template: ` <app-page title="Операции с наличными"><app-link-blocks [blocks]="blocks" (choose)="open($event)" /></app-page> `,
})
export class CashOrderMenuComponent implements OnInit, OnDestroy {
  /**
   * Stays empty until the first answer, so no row is offered before it has been checked.
   */
  blocks: LinkBlock[] = [];

  private _listening?: Subscription;

  constructor(
    private readonly _starts: PossibleStartsService,
    private readonly _navigation: NavController,
  ) {}

  ngOnInit(): void {
    const rows = orders.flatMap((block) => block.rows);
    this._listening = this._starts
      .choose(rows, ({ link }) => link)
      .subscribe((possible) => {
        // `includes` compares by reference, so the answer has to contain the very row objects that
        // were passed in. The blocks are copied, as `orders` is shared and a later answer may
        // allow more rows.
        const blocks = orders.map((block) => ({ ...block, rows: block.rows.filter((row) => possible.includes(row)) }));
        // A block with no rows left would show a bare title. If paying in is the one possible
        // operation, the first block goes and the second keeps a single row.
        this.blocks = blocks.filter((block) => block.rows.length);
      });
  }

  ngOnDestroy(): void {
    this._listening?.unsubscribe();
  }

  protected open(link: string): void {
    void this._navigation.navigateForward(link);
  }
}
