import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit, ViewChild } from '@angular/core';
import { ResolveEnd, Router } from '@angular/router';
import { IonTabBar, IonTabButton, IonTabs } from '@ionic/angular';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, filter, first, map, merge, Observable, of, Subject, switchMap, take, takeUntil } from 'rxjs';

import { AppOptions } from 'corvane/app/app.options';
import { WebimService } from 'corvane/chat/webim.service';
import { OpenBars } from 'corvane/core/application/back/open-bars';
import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { JsTrackerEventDirective } from 'corvane/core/event-tracker/js-tracker-event.directive';
import { AlertController } from 'corvane/core/modals/alert-controller';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { DataService } from 'corvane/core/storage/data.service';
import { CurrencySignService } from 'corvane/dictionary/currency-sign.service';
import { DocumentSignStatuses } from 'corvane/document/core/document-sign-statuses';
import { DocumentService } from 'corvane/document/document.service';
import { PricedDraftsService } from 'corvane/document/priced-drafts.service';
import { UnfinishedDocument, UnfinishedDocumentsService } from 'corvane/document/unfinished-documents.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { MobileModalReloadService } from 'corvane/mobile/modals/mobile-modal-reload.service';
import { CheckUpdateService } from 'corvane/mobile-native/update/check-update.service';
import { hasAccountsKey } from 'corvane/products/core/has-accounts';
import { ProductService } from 'corvane/products/core/product.service';
import { BottomTabsService } from 'corvane/shared/components/navigate-bar/bottom-tabs.service';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { MenuService } from 'corvane/user/menu.service';
import { UserCorporateService } from 'corvane/user/user-corporate.service';
import { documentsPage, getRouteToChange, getRouteToDetails } from 'src/app.mobile/custom.module/document/get-route-to-document';
import { RequiredLettersService } from 'src/app.mobile/custom.module/mail/required-letters.service';
import { UpdateAvailableModalComponent } from 'src/app.mobile/pages/update/update-available-modal.component';
import { CabinetTab, chatTab, historyTab, mainTab, otherTab, paymentsTabs } from './cabinet-tabs';
import { ExistingPagesService } from './existing-pages.service';
import { FreshnessService } from './freshness.service';

/** The frame of everything behind the log-in: the tab bar and the pages above it. Ionic keeps these pages alive. */
@Component({
  selector: 'cabinet-layout',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, CustomIconComponent, IonTabBar, IonTabButton, IonTabs, JsTrackerEventDirective, TranslatePipe],
  providers: [MobileModalReloadService],
  templateUrl: './cabinet-layout.page.html',
  styleUrl: './cabinet-layout.page.scss',
})
export class CabinetLayoutPage implements OnInit, OnDestroy {
  selected = mainTab.path;
  /** All tabs are shown at once; those without a page are removed as soon as that is known. */
  tabs = this._listTabs();
  /** Counts the switches of the company. */
  company = 0;
  /** The number of unread messages in the chat. */
  readonly counter$ = this._chat.unreadMessages$;

  protected readonly chatTab = chatTab;
  @ViewChild(IonTabs) protected frame?: IonTabs;

  private readonly _left = new Subject<void>();

  constructor(
    private readonly _modalReload: MobileModalReloadService,
    private readonly _modalService: IModalService,
    private readonly _router: Router,
    private readonly _pages: ExistingPagesService,
    private readonly _currencySigns: CurrencySignService,
    private readonly _menu: MenuService,
    private readonly _checkUpdate: CheckUpdateService,
    private readonly _requiredLetters: RequiredLettersService,
    private readonly _chat: WebimService,
    private readonly _products: ProductService,
    private readonly _globalEvents: GlobalEventService,
    private readonly _data: DataService,
    private readonly _unfinished: UnfinishedDocumentsService,
    private readonly _documents: DocumentService,
    private readonly _user: UserCorporateService,
    private readonly _freshness: FreshnessService,
    private readonly _forms: OpenBars,
    private readonly _navigation: NavController,
    private readonly _alerts: AlertController,
    private readonly _priced: PricedDraftsService,
  ) {}

  ngOnInit(): void {
    this._modalReload.reload();
    // If loading fails now, the first question loads it again.
    this._alerts.load().catch(() => undefined);
    this._follow(this._globalEvents.onCompanyChange(), () => this._startAnew());
    this._tellOfUnfinished();
    this._follow(this._priced.deleteLeft());
    this._follow(this._freshness.keep());
    // The tabs don't wait for menu and accounts, which only decide what the payments' tab is called.
    const namesKnown = merge(this._menu.isLoaded, this._products.hasAccounts());
    this._follow(namesKnown.pipe(switchMap(() => this._getTabs())), (tabs) => (this.tabs = tabs));
    // The signs of the usual currencies are built in; the others are read later.
    this._follow(this._menu.isLoaded.pipe(first(Boolean)), () => this._currencySigns.loadDictionaryCurrency());
    // Each company has its own required letters.
    this._follow(
      this._menu.isLoaded.pipe(
        filter(Boolean),
        switchMap(() => this._requiredLetters.show()),
      ),
    );
    // The chat also works without its counter.
    this._follow(this._chat.initWebimAndGetCounter().pipe(catchError(() => EMPTY)));
    // A page that hides the tab bar may stay alive behind the next one, so the bar is shown again.
    this._follow(this._router.events.pipe(filter((event) => event instanceof ResolveEnd)), () => BottomTabsService.showTabs());
    const update = this._checkUpdate.state$.pipe(filter((state) => state === 'available'));
    // The offer to update waits until no other modal is open, for example while the user signs.
    const whenFree = switchMap(() => this._modalService.whenFree());
    this._follow(update.pipe(take(1), whenFree), () => this._offerUpdate());
  }

  ngOnDestroy(): void {
    this._left.next();
    this._left.complete();
  }

  /** When a page belongs to no tab, the last tab stays selected. */
  select(path: string): void {
    if (this.tabs.some((tab) => tab.path === path)) this.selected = path;
  }

  /** Opens the first page of a tab, or the last one if a form with entered data is open there: Ionic would always open the last one. */
  open(event: Event): void {
    const { tab } = (event as CustomEvent<{ tab: string }>).detail;
    const outlet = this.frame?.outlet;
    const last = outlet?.getLastRouteView(tab);
    if (!last || outlet?.getActiveStackId() === tab || this._forms.isLeftAt(last)) return;
    event.stopPropagation();
    void this._navigation.navigateRoot(`/cabinet/${tab}`, { animated: true, animationDirection: 'back' });
  }

  /** Subscribes until the user signs out. */
  private _follow<T>(source: Observable<T>, react?: (value: T) => void): void {
    source.pipe(takeUntil(this._left)).subscribe(react);
  }

  /** Forgets the former company's name and rights, so that no page of the next one uses them. */
  private _startAnew(): void {
    this._user.Organization = this._user.Employee = undefined;
    this._user.userOrganization$.next(null);
    this.company++;
    this._tellOfUnfinished();
  }

  /** Leaves out the tabs whose page doesn't exist for this company. */
  private _getTabs(): Promise<CabinetTab[]> {
    return this._pages.filter(this._listTabs(), ({ path }) => `/cabinet/${path}`);
  }

  private _listTabs(): CabinetTab[] {
    return [mainTab, historyTab, this._getPaymentsTab(), chatTab, otherTab];
  }

  private _getPaymentsTab(): CabinetTab {
    if (localStorage.getItem(hasAccountsKey) === 'false') return paymentsTabs.orders;
    const onlyInvoices = !this._menu.isVisible(VisibilityDBOMenuItems.Payments) && AppOptions.Instance.EnableInvoices;
    return onlyInvoices ? paymentsTabs.invoices : paymentsTabs.create;
  }

  /** Tells the user about documents whose result they couldn't see because they left the app. */
  private _tellOfUnfinished(): void {
    const unfinished = this._unfinished.take(this._data.getPersonalKey()).pipe(filter(({ length }) => length > 0));
    const withAnswer = switchMap((documents: UnfinishedDocument[]) =>
      this._isUntouched(documents).pipe(map((isUntouched) => ({ documents, isUntouched }))),
    );
    this._follow(unfinished.pipe(withAnswer), ({ documents: [first, ...others], isUntouched }) =>
      this._askToCheck(first, others.length > 0, isUntouched),
    );
  }

  /** If the user left the app while the signature's sheet was open, the documents may still be unsigned. */
  private _isUntouched(documents: UnfinishedDocument[]): Observable<boolean> {
    if (!documents.every(({ isBeingAsked }) => isBeingAsked)) return of(false);
    return this._documents.getDocumentsNow(documents).pipe(
      map((found) => found.length > 0 && found.every(({ Status }) => Status.SignStatus === DocumentSignStatuses.not_signed)),
      catchError(() => of(false)),
    );
  }

  private _askToCheck(document: UnfinishedDocument, areSeveral: boolean, isUntouched: boolean): void {
    const isIncomplete = !areSeveral && document.isUploading;
    const form = isIncomplete ? getRouteToChange(document) : undefined;
    const route = areSeveral ? [documentsPage] : (form ?? getRouteToDetails(document));
    const title = isIncomplete
      ? 'Файл не загружен'
      : isUntouched
        ? 'Вы ушли, не подписав'
        : areSeveral
          ? 'Проверьте документы'
          : 'Проверьте документ';
    const text = isIncomplete
      ? form
        ? 'Документ сохранён без него. Приложите файл снова, прежде чем подписывать'
        : 'Документ сохранён без него. Удалите его и создайте новый'
      : isUntouched
        ? 'Ничего не отправлено: подпишите в истории, когда будете готовы'
        : 'Вы ушли, когда подпись или отправка ещё не закончилась';
    this._modalService
      .ask({ title, text, yes: 'Открыть', no: 'Закрыть' })
      .subscribe((agrees) => agrees && void this._router.navigate(route));
  }

  private _offerUpdate(): void {
    const container = this._modalService.showModal(UpdateAvailableModalComponent);
    container.InnerComponent.instance.submit.pipe(take(1)).subscribe(() => {
      container.close();
      this._checkUpdate.start();
    });
    void container.open();
  }
}
