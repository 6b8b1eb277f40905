/*
 * Shows the ways to start a payment and, in a second view, the directories of payees. On init it
 * subscribes to the rows that the company may use. Each answer is stored, but one that isn't
 * shorter than the visible rows waits until the page is entered again. The blocks for the template
 * are derived from the visible rows. Choosing a directory sets the selected name first and then
 * loads its component; the same name decides which form add opens.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit, QueryList, Type, ViewChild, ViewChildren } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent, IonRefresher, IonRefresherContent, RefresherCustomEvent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { Subscription } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { loadPart } from 'corvane/core/application/load-part';
import { CustomChipComponent } from 'corvane/mobile/custom-chip/custom-chip.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { AccountService } from 'corvane/products/accounts/account.service';
import { SbpB2bService } from 'corvane/sbp-b2b/sbp-b2b.service';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { MenuService } from 'corvane/user/menu.service';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import type { BeneficiariesListComponent } from 'src/app.mobile/custom.module/beneficiary/beneficiaries-list.component';
import { HistoryButton1cComponent } from 'src/app.mobile/custom.module/payment-order/import/history-button-1c.component';
import { TemplateTilesCustomMobileComponent } from 'src/app.mobile/custom.module/template/template-tiles-custom-mobile.component';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';
import { LinkBlock, LinkBlocksComponent } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { ExistingPagesService } from '../existing-pages.service';
import { pageAddresses } from '../page-addresses';
import { CounterpartyList, CounterpartyListName, counterpartyLists } from './counterparty-lists';
import { paymentBlocks, PaymentRow, paymentRows } from './payment-rows';
import { PossibleStartsService } from './possible-starts.service';

/** The page for starting payments and related documents, with the directories of payees. */
@Component({
  selector: 'payments-root',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    CustomChipComponent,
    CustomIconComponent,
    HistoryButton1cComponent,
    IconButtonComponent,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    KwNavigateBarModule,
    LinkBlocksComponent,
    LoadStateComponent,
    NgComponentOutlet,
    TemplateTilesCustomMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './payments-root.page.html',
  styleUrls: ['../../../shared/refreshed-content.scss', './payments-root.page.scss'],
})
export class PaymentsRootPage implements OnInit, OnDestroy {
  selectedList: CounterpartyListName = 'contragents';

  /** Shows the payees instead of the kinds of payments. */
  protected showsCounterparties = false;
  /** Undefined until the company's possible payments are known. */
  protected rows?: PaymentRow[];
  /** Those that are possible now. */
  private _possible?: PaymentRow[];
  protected canAdd = false;
  /**
   * Evaluated once, when the page is created: an option that changes later doesn't alter the lists
   * of this instance.
   */
  protected readonly lists = counterpartyLists.filter(({ isEnabled }) => isEnabled());
  protected listComponent: Type<unknown> | null = null;

  @ViewChildren(HistoryButton1cComponent) private readonly _imports?: QueryList<HistoryButton1cComponent>;
  /**
   * Partial, because the outlet may hold either directory, so doRefresh has to be checked before
   * it is called.
   */
  @ViewChild(NgComponentOutlet) private readonly _list?: NgComponentOutlet<Partial<BeneficiariesListComponent>>;
  private _listening?: Subscription;
  private readonly _starts: PossibleStartsService;

  constructor(
    private readonly _router: Router,
    accounts: AccountService,
    menu: MenuService,
    _back: GoBackService,
    sbp: SbpB2bService,
    user: UserCorporateBaseService,
    private readonly _pages: ExistingPagesService,
  ) {
    this._starts = new PossibleStartsService(accounts, menu, sbp, user, _pages);
  }

  ngOnInit(): void {
    this._listening = this._starts
      .choose(paymentRows, ({ isCurrency, isImport, link }) => {
        // The link of an import row, such as 'import', is no page address, so the row is judged by
        // a payment form instead: 'import-currency' is possible when currencyPayment is.
        if (!isImport) return link;
        return isCurrency ? pageAddresses.currencyPayment : pageAddresses.paymentToCompany;
      })
      .subscribe((rows) => {
        // Stored before the comparison, so that the next visit gets the latest answer even if it
        // isn't shown now. With 12 rows on the screen, an answer of 10 replaces them at once,
        // while one of 12 or 13 waits. With none on the screen, any answer is taken.
        this._possible = rows;
        // A row that comes late would push the others from under a finger, so it is shown at the next visit.
        if (!this.rows?.length || rows.length < this.rows.length) this.rows = rows;
      });
    // Sets canAdd for the default directory; its component is loaded only by showList.
    this.selectList(this.selectedList);
  }

  ionViewWillEnter(): void {
    // Ionic keeps a page alive while another one covers it, so ngOnInit doesn't run again on
    // return, and this hook brings in the rows held back. Before the first answer it leaves rows
    // undefined.
    this.rows = this._possible;
  }

  ngOnDestroy(): void {
    // The service answers again when accounts change, so the subscription has to end with the
    // page.
    this._listening?.unsubscribe();
  }

  protected get blocks(): LinkBlock[] {
    // Compares by identity with the objects of paymentBlocks, and copies each block so that the
    // shared constant stays whole. While rows is undefined no row passes, so no block is left.
    const blocks = paymentBlocks.map((block) => ({ ...block, rows: block.rows.filter((row) => this.rows?.includes(row)) }));
    return blocks.filter((block) => block.rows.length);
  }

  /** The tiles stand before the block that leads to all templates. Companies that can't pay have neither. */
  protected hasTemplates({ rows }: LinkBlock): boolean {
    return rows.some(({ link }) => link === pageAddresses.templates);
  }

  protected showList({ load, name }: CounterpartyList): void {
    this.showsCounterparties = true;
    this.selectList(name);
    // A slow load may finish after the user has chosen the other directory, and the comparison
    // drops its result: if 'contragents' arrives when 'beneficiary' is selected, listComponent
    // isn't touched.
    void loadPart(load).then((component) => this.selectedList === name && (this.listComponent = component));
  }

  selectList(list: CounterpartyListName): void {
    this.selectedList = list;
    const address = list === 'contragents' ? pageAddresses.newContragent : pageAddresses.newBeneficiary;
    void this._pages.has(address).then((exists) => (this.canAdd = exists));
  }

  /** The list's code may still be loading. */
  protected doRefresh(event: RefresherCustomEvent): void {
    // Without an outlet, a created component or its doRefresh, the event is completed here, as the
    // refresher would otherwise keep spinning.
    const list = this._list?.componentInstance;
    if (list?.doRefresh) list.doRefresh(event);
    else void event.target.complete();
  }

  add(): void {
    if (this.selectedList === 'contragents') this.toContragentAdd();
    else this.toBeneficiaryAdd();
  }

  toContragentAdd(): void {
    void this._router.navigateByUrl(pageAddresses.newContragent);
  }

  toBeneficiaryAdd(): void {
    void this._router.navigateByUrl(pageAddresses.newBeneficiary);
  }

  protected open(link: string): void {
    // Only import rows are intercepted; any other link goes to the router. The row 'import' has no
    // isCurrency, so the double negation turns undefined into false, which the strict comparison
    // with the button's value needs.
    const row = paymentRows.find((one) => one.isImport && one.link === link);
    if (row) this._imports?.find(({ isCurrency }) => isCurrency === !!row.isCurrency)?.chooseFile();
    else void this._router.navigateByUrl(link);
  }
}
