import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular';
import { filter, Subscription } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { MenuService } from 'corvane/user/menu.service';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { LinkBlock, LinkBlocksComponent } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** The menu of the orders for cash. */
@Component({
  selector: 'cash-order-menu',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LinkBlocksComponent, PageComponent],
  template: ` <app-page title="Операции с наличными"><app-link-blocks [blocks]="blocks" (choose)="open($event)" /></app-page> `,
})
export class CashOrderMenuComponent implements OnInit, OnDestroy {
  blocks: LinkBlock[] = [];

  private _listening?: Subscription;

  constructor(
    private readonly _menu: MenuService,
    private readonly _navigation: NavController,
  ) {}

  ngOnInit(): void {
    this._listening = this._menu.isLoaded.pipe(filter(Boolean)).subscribe(() => (this.blocks = this._getBlocks()));
  }

  ngOnDestroy(): void {
    this._listening?.unsubscribe();
  }

  protected open(link: string): void {
    void this._navigation.navigateForward(link);
  }

  private _getBlocks(): LinkBlock[] {
    const { CashOrder, ElectronicCheckbook } = VisibilityDBOMenuItems;
    const { EnableCashOrder, EnableElectronicAnnouncement } = AppOptions.Instance;
    const hasCheckbook = this._menu.isVisible(ElectronicCheckbook);
    const hasOrders = EnableCashOrder && this._menu.isVisible(CashOrder);
    const link = (isShown: boolean, path: string, caption: string, note: string, icon: Icons) =>
      isShown ? [{ caption, note, icon, link: `/cabinet/cash-order/${path}` }] : [];
    const blocks: LinkBlock[] = [
      {
        title: 'Получить наличные',
        rows: [
          ...link(hasCheckbook, 'electronic-checkbook', 'Электронный чек', 'Без чековой книжки, можно сегодня', Icons.cash),
          ...link(hasOrders, 'paper-checkbook', 'Бумажный чек', 'Крупная сумма или купюры нужного номинала', Icons.documents),
          ...link(hasCheckbook, 'connect', 'Подключить электронный чек', 'К счёту, с которого нужны наличные', Icons.edit),
        ],
      },
      {
        rows: [
          ...link(EnableElectronicAnnouncement, 'contribution', 'Внести наличные', 'Заявка на взнос в отделении', Icons.plus),
          ...link(hasOrders, 'exchange', 'Разменять наличные', 'Купюры и монеты нужного номинала', Icons.exchange),
        ],
      },
    ];
    return blocks.filter(({ rows }) => rows.length);
  }
}
