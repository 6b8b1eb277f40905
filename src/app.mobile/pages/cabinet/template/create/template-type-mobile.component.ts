/*
 * Offers six kinds of payment for a new template and leads to the form of the chosen one. Each row
 * carries its full address, which the list hands back through choose to open, so there is no
 * lookup by kind and nothing is stored between the choice and the navigation.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { Icons } from 'corvane/mobile/custom-icon/icons';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { LinkBlocksComponent } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/**
 * Each row adds its own ending: the budget row, for example, leads to this address plus /nalog.
 */
const create = pageAddresses.newTemplate;

/** Asks for the kind of payment of a new template. */
@Component({
  selector: 'template-type',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LinkBlocksComponent, PageComponent],
  template: `
    <app-page title="Новый шаблон">
      <app-link-blocks [blocks]="blocks" (choose)="open($event)" />
    </app-page>
  `,
})
export class TemplateTypeMobileComponent {
  protected readonly blocks = [
    {
      rows: [
        { caption: 'Физлицу', icon: Icons.person, link: `${create}/fl` },
        { caption: 'Юрлицу', icon: Icons.company, link: `${create}/ul` },
        { caption: 'В бюджет', icon: Icons.budget, link: `${create}/nalog` },
        { caption: 'Таможенный платеж', icon: Icons.budget, link: `${create}/tamozh` },
        { caption: 'Между своими счетами', icon: Icons.between, link: `${create}/my-accounts` },
        { caption: 'По номеру карты', icon: Icons.card_b2c_transfer, link: `${create}/b2c` },
      ],
    },
  ];

  constructor(private readonly _router: Router) {}

  protected open(link: string): void {
    // The promise is deliberately not awaited, as nothing follows the navigation here.
    void this._router.navigateByUrl(link);
  }
}
