/*
 * Shows the demo's menu of further services as one block of links. A chosen row reports its
 * address, and open() navigates to it. Most rows lead to the sign-in page, while the settings and
 * the chat have sample pages of their own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { Icons } from 'corvane/mobile/custom-icon/icons';
import { LinkBlocksComponent } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/**
 * Named link so that the rows below can take it by shorthand; a row with its own demo page sets
 * the property in full instead.
 */
const link = '/account/login';

@Component({
  selector: 'app-demo-more',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LinkBlocksComponent, PageComponent],
  template: `
    <app-page title="Ещё" [showBack]="false">
      <app-link-blocks [blocks]="blocks" (choose)="open($event)" />
    </app-page>
  `,
})
export class DemoMoreComponent {
  /**
   * An address under "/demo" must exist among the demo's child routes.
   */
  readonly blocks = [
    {
      rows: [
        { caption: 'Обмен валют', icon: Icons.exchange, link },
        { caption: 'Валютный контроль', icon: Icons.control, link },
        { caption: 'Зарплатный проект', icon: Icons.salary, link },
        { caption: 'Операции с наличными', icon: Icons.cash, link },
        { caption: 'Акции и подарки', icon: Icons.presents, link },
        { caption: 'Настройки', icon: Icons.settings, link: '/demo/settings' },
        { caption: 'Тарифы для бизнеса', icon: Icons.tariff, link },
        { caption: 'Связь с банком', icon: Icons.contact, link: '/demo/chat' },
        { caption: 'Отделения и банкоматы', icon: Icons.atms, link },
      ],
    },
  ];

  constructor(private readonly _router: Router) {}

  protected open(address: string): void {
    void this._router.navigateByUrl(address);
  }
}
