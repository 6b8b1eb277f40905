/*
 * Shows two blocks of links to the pages for invoices and acts and opens the chosen address. The
 * blocks are fixed data; the one thing decided at run time is where the back button leads, which
 * depends on whether there are accounts.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { FormTypes } from 'corvane/invoices/invoices.enum';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { hasAccounts } from 'corvane/products/core/has-accounts';
import { LinkBlock, LinkBlocksComponent } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { pageAddresses } from '../page-addresses';

/** The menu of invoices and acts. */
@Component({
  selector: 'app-invoices-acts',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LinkBlocksComponent, PageComponent],
  template: `
    <app-page title="Счета и акты" [urlBack]="urlBack">
      <app-link-blocks [blocks]="blocks" (choose)="change($event)" />
    </app-page>
  `,
})
export class InvoicesActsComponent {
  /**
   * The addresses of the first block are built from the same `FormTypes` values as the paths in
   * `invoicesRoutes`, so the two change together. The "delivery" part is written out in both
   * places and must be changed in both.
   */
  readonly blocks: LinkBlock[] = [
    {
      rows: [
        { caption: 'Выставить счёт', icon: Icons.list, link: `${pageAddresses.invoices}/${FormTypes.invoice}` },
        { caption: 'Выставить акт', icon: Icons.edit, link: `${pageAddresses.invoices}/${FormTypes.act}` },
        { caption: 'Архив документов', icon: Icons.documents, link: `${pageAddresses.invoices}/${FormTypes.archive}` },
        { caption: 'Товары и услуги', icon: Icons.orders, link: `${pageAddresses.invoices}/${FormTypes.goods}` },
      ],
    },
    {
      rows: [
        {
          caption: 'Доставка документов',
          icon: Icons.location,
          link: `${pageAddresses.invoices}/delivery`,
          note: 'Банк привезёт оригиналы по вашему адресу',
        },
      ],
    },
  ];

  constructor(private readonly _router: Router) {}

  /** Without accounts there is no page of payments, so the user has come from the main page. */
  get urlBack(): string {
    // As a getter this is worked out again at each change detection, so it doesn't keep an answer
    // from the time the page was created.
    return hasAccounts() ? '/cabinet/payments' : '/cabinet/main';
  }

  change(address: string): void {
    // The links are whole addresses joined with slashes, so they are passed as one URL and not as
    // a list of route parts.
    void this._router.navigateByUrl(address);
  }
}
