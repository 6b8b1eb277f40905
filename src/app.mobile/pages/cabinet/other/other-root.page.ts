/*
 * Builds the blocks of links for the menu page and opens the chosen one. Once the menu has loaded,
 * the organization and the account check give isOldClient, the menu service gives menuItems, and
 * both decide which rows of otherBlocks stay. The remaining rows then pass through the
 * asynchronous filter of ExistingPagesService, and only after that does blocks change. The
 * subscription lasts from ngOnInit to ngOnDestroy, so a later change of organization or accounts
 * builds the list again.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { NavController } from '@ionic/angular';
import { combineLatest, filter, Subscription, switchMap } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ProductService } from 'corvane/products/core/product.service';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { MenuService } from 'corvane/user/menu.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { LinkBlocksComponent } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { ExistingPagesService } from '../existing-pages.service';
import { BannersComponent } from './banners/banners.component';
import { OtherBlock, otherBlocks, OtherMenuItems } from './other-rows';

/** The menu of all sections without a tab of their own. */
@Component({
  selector: 'other-root',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [BannersComponent, PageComponent, LinkBlocksComponent],
  template: `
    <app-page title="Ещё" [showBack]="false">
      <app-banners />
      <app-link-blocks [blocks]="blocks" (choose)="open($event)" />
    </app-page>
  `,
})
export class OtherRootPage implements OnInit, OnDestroy {
  menuItems?: OtherMenuItems;
  isOldClient = false;

  protected blocks: OtherBlock[] = [];

  private _listening?: Subscription;

  constructor(
    private readonly _user: UserCorporateService,
    _router: Router,
    private readonly _navigation: NavController,
    _modal: IModalService,
    private readonly _menu: MenuService,
    private readonly _pages: ExistingPagesService,
    private readonly _products: ProductService,
  ) {}

  ngOnInit(): void {
    // Visibility is asked for only after the menu has loaded. Both switchMaps drop pending work
    // when a newer value arrives, so an old list that is filtered slowly can't replace a newer
    // one.
    this._listening = this._menu.isLoaded
      .pipe(
        filter(Boolean),
        switchMap(() => combineLatest([this._user.userOrganization$, this._products.hasAccounts()])),
        switchMap(([organization, hasAccounts]) => {
          // A company that is still opening its first account isn't a client yet.
          this.isOldClient = Boolean(organization) && hasAccounts;
          // _getBlocks reads isOldClient from the field, so the field must be set before the call.
          this.menuItems = this._getMenuItems();
          return this._getBlocks(this.menuItems);
        }),
      )
      .subscribe((blocks) => (this.blocks = blocks));
  }

  ngOnDestroy(): void {
    this._listening?.unsubscribe();
  }

  protected open(link: string): void {
    void this._navigation.navigateForward(link);
  }

  /** Leaves out blocks without rows, as only their headings would remain. */
  private async _getBlocks(menuItems: OtherMenuItems): Promise<OtherBlock[]> {
    // Promise.all keeps the order of otherBlocks, whichever block is ready first; one rejected
    // check rejects the whole list.
    const blocks = await Promise.all(
      otherBlocks.map(async ({ title, rows }) => {
        // A row without isShown has no condition and passes; the others need a true answer for the
        // current menu and client.
        const shown = rows.filter(({ isShown }) => !isShown || isShown(menuItems, this.isOldClient));
        return { title, rows: await this._pages.filter(shown, ({ link }) => link) };
      }),
    );
    return blocks.filter(({ rows }) => rows.length);
  }

  /**
   * Takes a snapshot: a later change in the menu service reaches the page only when the stream in
   * ngOnInit emits again.
   */
  private _getMenuItems(): OtherMenuItems {
    const isVisible = (item: VisibilityDBOMenuItems) => this._menu.isVisible(item);
    return {
      actions: isVisible(VisibilityDBOMenuItems.Actions),
      rkoPackages: isVisible(VisibilityDBOMenuItems.RkoPackages),
      salaryProject: isVisible(VisibilityDBOMenuItems.SalaryProject),
      electronicCheckbook: isVisible(VisibilityDBOMenuItems.ElectronicCheckbook),
      cashOrder: isVisible(VisibilityDBOMenuItems.CashOrder),
      cashOperations: isVisible(VisibilityDBOMenuItems.CashOperations),
      currencyControl: isVisible(VisibilityDBOMenuItems.CurrencyControl),
      currencyExchange: isVisible(VisibilityDBOMenuItems.CurrencyExchange),
    };
  }
}
