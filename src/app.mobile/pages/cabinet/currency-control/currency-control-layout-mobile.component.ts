import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular';

import { Icons } from 'corvane/mobile/custom-icon/icons';
import { LinkBlock, LinkBlocksComponent, PageLink } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';

const page = (path: string, caption: string, icon: Icons, note?: string): PageLink => ({
  caption,
  icon,
  note,
  link: `${pageAddresses.currencyControl}/${path}`,
});

const blocks: LinkBlock[] = [
  {
    rows: [
      page('contracts', 'Контракты', Icons.contragents, 'Платежи, справки и сроки по каждому'),
      page('receipts', 'Поступления', Icons.usd, 'Валюта на транзитных счетах и рубли от нерезидентов'),
      page('declarations', 'Декларации', Icons.documents, 'По ним банк ждёт справки'),
      page('documents', 'Документы валютного контроля', Icons.history),
    ],
  },
  {
    title: 'Поставить на учёт',
    rows: [page('register-contract', 'Контракт', Icons.plus), page('register-credit', 'Кредитный договор', Icons.plus)],
  },
  {
    title: 'Сообщить банку',
    rows: [
      page('certificate', 'Справка о подтверждающих документах', Icons.edit),
      page('operations', 'Сведения о валютных операциях', Icons.edit),
      page('aggregator', 'Контракт с нерезидентом-агрегатором', Icons.mail),
    ],
  },
];

/** All that a company does with the bank's currency control. */
@Component({
  selector: 'currency-control-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PageComponent, LinkBlocksComponent],
  template: `
    <app-page title="Валютный контроль" urlBack="/cabinet/other"><app-link-blocks [blocks]="shown" (choose)="onClick($event)" /></app-page>
  `,
})
export class CurrencyControlLayoutMobileComponent implements OnInit {
  protected shown: LinkBlock[] = [];

  constructor(
    private readonly _navigation: NavController,
    private readonly _pages: ExistingPagesService,
  ) {}

  async ngOnInit(): Promise<void> {
    const found = await Promise.all(
      blocks.map(async ({ rows, title }) => ({ title, rows: await this._pages.filter(rows, ({ link }) => link) })),
    );
    this.shown = found.filter(({ rows }) => rows.length);
  }

  protected onClick(link: string): void {
    void this._navigation.navigateForward(link);
  }
}
