/*
 * Builds the plates for new products and personal offers. Once the menu has loaded, deposits and
 * credit offers are read together, turned into plates and passed through `PossibleStartsService`.
 * A `Reading` runs this chain and hands the result to `show`, which replaces the list. A press
 * then either presents the plate's offer or follows its link.
 */
import { ChangeDetectionStrategy, Component, OnInit, ViewChild } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, filter, forkJoin, Observable, of, switchMap, tap } from 'rxjs';

import { ApprovedCreditDto } from 'corvane/approved-credit/data/approved-credit.dto';
import { ApprovedCreditCreateCorporateModel } from 'corvane/approved-credit/data/approved-credit-create-corporate.model';
import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { CheckUpdateService } from 'corvane/mobile-native/update/check-update.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { DepositsService } from 'corvane/products/deposits/deposits.service';
import { MenuService } from 'corvane/user/menu.service';
import { MobileBannersComponent } from 'src/app.mobile/custom.module/banners/mobile-banners.component';
import { ApprovedCreditService, PreApprovedCredit } from 'src/app.mobile/pages/cabinet/products/credits/approved-credit.service';
import { PreApprovedCreditModalComponent } from 'src/app.mobile/pages/cabinet/products/credits/pre-approved-credit-modal.component';
import { pageAddresses } from '../../page-addresses';
import { PossibleStartsService } from '../../payments/possible-starts.service';

/**
 * The title is both the translation key and the key by which the template tracks the plates, so
 * two plates in a list mustn't share one.
 */
export interface NewProductPlate {
  title: string;
  icon: Icons;
  /** The class of the title. */
  class?: string;
  /**
   * An address that starts with "/" belongs to the app; others are handed to `LinkOpenerService`.
   * A press ignores the link if the plate has an offer.
   */
  link: string;
  attention?: boolean;
  /**
   * Zero is falsy in the template, so it shows no badge.
   */
  notification?: number;
  /** If there is an offer, the plate opens it instead of a page. */
  offer?: PreApprovedCredit;
}

/** This page leads to the store on phones that get updates there. */
const updatePage = '/cabinet/update';

/** New products and personal offers of the bank. */
@Component({
  selector: 'new-products-plates',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, MobileBannersComponent, PreApprovedCreditModalComponent, TranslatePipe],
  template: `
    <pre-approved-credit-modal />
    @for (plate of list; track plate.title) {
      <button type="button" class="new-products-plates__item new-products-plates__item-{{ $index }}" (click)="open(plate)">
        @if (plate.attention) {
          <span class="attention" role="img" [attr.aria-label]="'Требует внимания' | translate"></span>
        }
        <p class="new-products-plates__item-title {{ plate.class }}">{{ plate.title | translate }}</p>
        <app-custom-icon color="currentColor" width="24" height="24" [name]="plate.icon" />
        @if (plate.notification) {
          <span class="badge">{{ plate.notification }}</span>
        }
      </button>
    }
    <app-mobile-banners type="square" />
  `,
  styleUrl: './new-products-plates.component.scss',
  host: { '[class.awaited]': '!isListed || banners.isLoading' },
})
export class NewProductsPlatesComponent implements OnInit {
  list: NewProductPlate[] = [];

  /**
   * Set with the first list and not reset, which tells an empty list from one that hasn't been
   * read yet. A later reading therefore leaves the old plates on view.
   */
  protected isListed = false;
  @ViewChild(MobileBannersComponent, { static: true }) protected readonly banners!: MobileBannersComponent;

  /**
   * The credits of the last successful reading, used when a later one fails. Before the first
   * success this is empty, and the credits plate then appears without an offer.
   */
  private _knownCredits: ApprovedCreditDto[] = [];
  /** Read again after every change, as an accepted offer is no longer one. */
  private readonly _plates = new Reading(() => this._readPlates(), {
    show: (plates) => {
      this.list = plates;
      this.isListed = true;
    },
  });

  constructor(
    private readonly _router: Router,
    private readonly _menu: MenuService,
    private readonly _deposits: DepositsService,
    private readonly _checkUpdate: CheckUpdateService,
    private readonly _links: LinkOpenerService,
    private readonly _approvedCredits: ApprovedCreditService,
    private readonly _starts: PossibleStartsService,
  ) {}

  ngOnInit(): void {
    this._plates.read();
  }

  protected open({ link, offer }: NewProductPlate): void {
    // Only the credits plate gets an offer. With no credits its `offer` is undefined, and the
    // press opens the page for a new credit instead.
    if (offer) this._approvedCredits.present(offer);
    else this.goToLink(link);
  }

  goToLink(link: string): void {
    // This test must come first: the update address also starts with "/" and would otherwise go to
    // the router.
    if (link === updatePage) this._checkUpdate.start();
    else if (link.startsWith('/')) void this._router.navigateByUrl(link);
    else this._links.openInApp(link);
  }

  private _readPlates(): Observable<NewProductPlate[]> {
    // Nothing is requested until the menu reports true. If it does so again, `switchMap` drops the
    // running requests and starts new ones.
    return this._menu.isLoaded.pipe(
      filter(Boolean),
      switchMap(() =>
        // If the personal offers can't be read, the last known ones stay, and the general ones are shown anyway.
        forkJoin([
          this._deposits.getPersonalDeposit(),
          this._approvedCredits.getApprovedCreditInfo().pipe(
            tap((credits) => (this._knownCredits = credits)),
            catchError(() => of(this._knownCredits)),
          ),
        ]),
      ),
      switchMap(([deposits, credits]) => {
        // `forkJoin` emits once, after both requests have completed, so the plates are built from
        // a full pair of answers.
        const offers = ApprovedCreditCreateCorporateModel.prepareData(credits).map((credit) => this._approvedCredits.mapBannerData(credit));
        return this._starts.choose(this._getPlates(deposits.length, offers), ({ link }) => link);
      }),
    );
  }

  /**
   * Two credit offers, for example, give the credits plate a badge of 2, the attention mark and
   * the first offer. None gives 0, so there is neither badge nor mark.
   */
  private _getPlates(deposits: number, credits: PreApprovedCredit[]): NewProductPlate[] {
    const update = { title: 'Обновить приложение', icon: Icons.update, link: updatePage, attention: true };
    // The update state is sampled while the plates are built, so a later change shows only after
    // the next reading. If an update is available, its plate comes first.
    return [
      ...(this._checkUpdate.state$.value === 'available' ? [update] : []),
      {
        title: 'Кредиты для бизнеса',
        icon: Icons.credit,
        link: pageAddresses.newCredit,
        notification: credits.length,
        attention: credits.length > 0,
        offer: credits[0],
      },
      { title: 'Депозиты', icon: Icons.cash, link: pageAddresses.newDeposit, notification: deposits },
      { title: 'Обмен валют', icon: Icons.exchange, link: pageAddresses.currencyExchange },
      { title: 'Тарифы для бизнеса', icon: Icons.tariff, link: pageAddresses.tariffs },
    ];
  }
}
