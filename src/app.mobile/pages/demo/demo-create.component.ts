/*
 * Shows a sample of the page for creating payments, with one tab for payment types and one for
 * counterparties. The selected value decides which list the template draws, and an entry of either
 * list leads to the sign-in page. Payment rows report their address through the choose event to
 * open(), while counterparties use a router link. Leaving the page returns it to the payments tab.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router, RouterLink } from '@angular/router';

import { Icons } from 'corvane/mobile/custom-icon/icons';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LinkBlocksComponent } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { SegmentsComponent } from 'src/app.mobile/shared/segments/segments.component';

@Component({
  selector: 'app-DemoCreate',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, LinkBlocksComponent, PageComponent, RouterLink, SegmentsComponent],
  template: `
    <app-page title="Создать" [showBack]="false">
      <app-segments [segments]="tabs" [selected]="selected" (choose)="selected = $event" />
      @if (selected === 'payments') {
        <app-link-blocks [blocks]="blocks" (choose)="open($event)" />
      } @else {
        <app-container-with-shadow>
          @for (contragent of contragents; track contragent.inn) {
            <app-container-with-arrow routerLink="/account/login">
              {{ contragent.name }}
              <small>{{ contragent.inn }}</small>
            </app-container-with-arrow>
          }
        </app-container-with-shadow>
      }
    </app-page>
  `,
  styleUrl: './demo-page.scss',
})
export class DemoCreateComponent {
  /**
   * The value "payments" is compared in the template, and any other value shows the
   * counterparties. A third tab would therefore need its own branch there.
   */
  readonly tabs = [
    { value: 'payments', title: 'Платежи' },
    { value: 'contragents', title: 'Контрагенты' },
  ];
  selected = 'payments';
  readonly items = [
    { title: 'Рублевый', name: Icons.rub },
    { title: 'Бюджетный', name: Icons.budget },
    { title: 'Валютный перевод', name: Icons.usd },
    { title: 'Между своими счетами', name: Icons.between },
    { title: 'По номеру карты', name: Icons.card_b2c_transfer },
    { title: 'Регулярный платеж', name: Icons.regular },
    { title: 'Импорт из 1С', name: Icons.onec },
    { title: 'Импорт валютного перевода из 1С', name: Icons.onec },
    { title: 'Шаблоны', name: Icons.template },
  ];
  /**
   * The template tracks the rows by inn, so each value must be unique.
   */
  readonly contragents = [
    { name: 'ООО «Северный ветер»', inn: '7704000001' },
    { name: 'АО «Маяк»', inn: '7704000002' },
    { name: 'ООО «Берёзовая роща»', inn: '7704000003' },
    { name: 'ИП Соколова А. П.', inn: '7704000004' }, // untranslated
  ];

  /**
   * Reshapes items into the rows that the link blocks take: title becomes caption and name becomes
   * icon. It must stay below items, as fields are initialized from top to bottom.
   */
  protected readonly blocks = [{ rows: this.items.map(({ name, title }) => ({ caption: title, icon: name, link: '/account/login' })) }];

  constructor(private readonly _router: Router) {}

  /**
   * Ionic can keep a page alive after it is left, so the tab would otherwise still be selected at
   * the next visit. The hook runs after the transition, so the change isn't seen on the way out.
   */
  ionViewDidLeave(): void {
    this.selected = 'payments';
  }

  protected open(link: string): void {
    void this._router.navigateByUrl(link);
  }
}
