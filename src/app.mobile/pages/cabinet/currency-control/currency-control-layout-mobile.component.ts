/*
 * Builds the menu from a fixed table of links, leaving out rows that this app can't open.
 * `ngOnInit` filters the rows of each block and publishes the result in `shown` in one step, so
 * the menu is empty until the checks are done. A chosen row comes back as its link: `onClick`
 * either navigates there or, for the import row, starts the hidden file choice in
 * `CertificateImportComponent`.
 */
import { ChangeDetectionStrategy, Component, OnInit, ViewChild } from '@angular/core';
import { NavController } from '@ionic/angular';

import { CurrencyControlModuleOptions } from 'corvane/currency-control/options/currency-control-module.options';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { CertificateImportComponent } from 'src/app.mobile/custom.module/currency-control/certificate-import.component';
import { LinkBlock, LinkBlocksComponent, PageLink } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';

/**
 * Makes a row with a full address: `contracts` becomes the address of currency control followed by
 * `/contracts`. The path must therefore match one in `currencyControlRoutes`.
 */
const page = (path: string, caption: string, icon: Icons, note?: string): PageLink => ({
  caption,
  icon,
  note,
  link: `${pageAddresses.currencyControl}/${path}`,
});

/**
 * Kept as a constant because the import row borrows its link when the pages are checked.
 */
const certificate = page('certificate', 'Справка о подтверждающих документах', Icons.edit);
/** Opens a file picker instead of a page. */
const certificateImport: PageLink = { caption: 'Загрузить справку из файла', icon: Icons.documents, link: 'import' };

/**
 * Shared by all instances of the page. Filtering makes new arrays and leaves this table unchanged.
 */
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
      certificate,
      certificateImport,
      page('operations', 'Сведения о валютных операциях', Icons.edit),
      page('aggregator', 'Контракт с нерезидентом-агрегатором', Icons.mail),
    ],
  },
];

/** The menu of currency control. */
@Component({
  selector: 'currency-control-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CertificateImportComponent, PageComponent, LinkBlocksComponent],
  template: `
    <app-page title="Валютный контроль" urlBack="/cabinet/other">
      <app-link-blocks [blocks]="shown" (choose)="onClick($event)" />
      <certificate-import />
    </app-page>
  `,
})
export class CurrencyControlLayoutMobileComponent implements OnInit {
  @ViewChild(CertificateImportComponent) importButton?: CertificateImportComponent;

  protected shown: LinkBlock[] = [];

  constructor(
    private readonly _navigation: NavController,
    private readonly _pages: ExistingPagesService,
  ) {}

  /**
   * If one of the checks fails, `shown` is never assigned and the menu remains empty.
   */
  async ngOnInit(): Promise<void> {
    const canImport = !!CurrencyControlModuleOptions.Instance.EnableCurrencyControlImport;
    // Rows are compared by reference, so the table must hold the `certificateImport` object itself
    // and not a copy. Its link, `import`, is no page address, so the check uses the certificate's
    // link instead: the import is offered only where the certificate page exists.
    const offered = (rows: PageLink[]) =>
      this._pages.filter(
        rows.filter((row) => canImport || row !== certificateImport),
        (row) => (row === certificateImport ? certificate : row).link,
      );
    // The blocks are checked at the same time, yet `Promise.all` returns them in the order of the
    // table.
    const found = await Promise.all(blocks.map(async ({ rows, title }) => ({ title, rows: await offered(rows) })));
    // A block left without rows is dropped with its title.
    this.shown = found.filter(({ rows }) => rows.length);
  }

  /**
   * The import link is a marker and must be caught before navigation, as no route has that
   * address.
   */
  protected onClick(link: string): void {
    if (link === certificateImport.link) this.importButton?.chooseFile();
    else void this._navigation.navigateForward(link);
  }
}
