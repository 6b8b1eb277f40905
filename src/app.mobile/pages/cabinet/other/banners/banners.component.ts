/*
 * Reads the company's banners and corporate offers once, when the component starts, and shows them
 * as two lists. The organization comes first, because its references are needed for both requests,
 * which then run side by side. A banner is followed through its link, while an offer is answered
 * in place and leaves the local list once the answer has been accepted.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, finalize, forkJoin, Observable, of, Subscription, switchMap } from 'rxjs';

import { BannerCorporateModel, BannerCorporateTypes, bannerRebounds, BannerReboundModel } from 'corvane/banners/banner-corporate.model';
import { BannerModel } from 'corvane/banners/banner.model';
import { BannerViewModel } from 'corvane/banners/banner.view-model';
import { BannersModuleOptions } from 'corvane/banners/banners.options';
import { BannersService } from 'corvane/banners/banners.service';
import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { CarouselComponent } from 'corvane/shared/components/carousel/carousel.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { EscapeHtmlPipe } from 'corvane/shared/pipes/escape-html.pipe';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** The bank's offers to the company, in a row that can be opened. */
@Component({
  selector: 'app-banners',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CarouselComponent, ContainerWithShadowComponent, CustomButtonComponent, CustomIconComponent, EscapeHtmlPipe, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  templateUrl: './banners.component.html',
  styleUrl: './banners.component.scss',
})
export class BannersComponent implements OnInit, OnDestroy {
  banners: BannerViewModel[] = [];
  /** Offers that the user can answer here. */
  offers: BannerCorporateModel[] = [];
  /**
   * The offer whose answer is on its way. While it is set, respond ignores calls for other offers,
   * too.
   */
  answering?: BannerCorporateModel;
  ShowBanners = false;
  /** The banner that the user last looked at, which is shown again. */
  ActiveSlideIdx = 0;

  private _reading?: Subscription;

  constructor(
    private readonly _service: BannersService,
    private readonly _user: UserCorporateService,
    private readonly _links: LinkOpenerService,
    private readonly _router: Router,
    private readonly _modals: IModalService,
  ) {}

  /**
   * Undefined while there are no banners or when the index lies past the end of the list.
   */
  get bannerActive(): BannerViewModel | undefined {
    return this.banners[this.ActiveSlideIdx];
  }

  ngOnInit(): void {
    // This option governs the whole reading: when it is off, the corporate offers stay empty along
    // with the banners.
    if (!BannersModuleOptions.Instance.BannerCrm) return;
    // If the organization can't be read, EMPTY ends the stream without a value, so both lists stay
    // empty and the user sees no error.
    this._reading = this._user
      .getOrganization()
      .pipe(
        switchMap((company) => this._read(company)),
        catchError(() => EMPTY),
      )
      .subscribe(([banners, offers]) => {
        // Ascending by Id, with a missing Id counted as 0: the Ids 7, none and 3 become none, 3
        // and 7. The order is set before the view models are made, and ActiveSlideIdx refers to
        // their list.
        this.banners = BannerViewModel.prepareData(banners.sort((a, b) => (a.Id ?? 0) - (b.Id ?? 0)));
        this.offers = offers;
      });
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  /** After an answer the bank contacts the client, and the offer is removed. */
  respond(offer: BannerCorporateModel): void {
    const answer = this.answerOf(offer);
    // Offers of a type without an answer code are never sent.
    if (!answer || this.answering) return;
    this.answering = offer;
    // finalize runs after success and failure alike, so a failed answer frees the buttons and
    // leaves the offer in the list for another try.
    this._service
      .sendRebound(new BannerReboundModel(offer.Id, answer.code))
      .pipe(finalize(() => (this.answering = undefined)))
      .subscribe({
        next: () => {
          // Compares the objects themselves, so other offers stay even if they share an Id.
          this.offers = this.offers.filter((other) => other !== offer);
          this._modals.showSuccess('Спасибо! Мы свяжемся с вами');
        },
        error: (failure) => this._modals.showError(failure),
      });
  }

  /**
   * Just the types Interest and Connect have an answer; for other types the result is undefined,
   * which makes respond stop.
   */
  protected answerOf({ Type }: BannerCorporateModel): { code: string; title: string } | undefined {
    return Type === BannerCorporateTypes.Interest || Type === BannerCorporateTypes.Connect ? bannerRebounds[Type] : undefined;
  }

  /**
   * The default keeps startsWith from failing on a banner without a Link. A leading slash marks an
   * address inside the app, which goes to the router.
   */
  open({ Link = '' }: BannerViewModel): void {
    if (Link.startsWith('/')) void this._router.navigateByUrl(Link);
    else this._links.openInApp(Link);
  }

  /** Offers that can't be read are left out. */
  private _read({ BranchCodeRef, ExtCorporateRef }: OrganizationInfoModel): Observable<[BannerModel[], BannerCorporateModel[]]> {
    // forkJoin fails as a whole when one source fails, so each request catches its own error: if
    // one is lost, the other's list is still shown. The order of the pair must match the
    // destructuring in ngOnInit.
    return forkJoin([
      this._service.getCrmBanner(ExtCorporateRef, BranchCodeRef).pipe(catchError(() => of([]))),
      this._service.getCorporateBanners(BranchCodeRef).pipe(catchError(() => of([]))),
    ]);
  }
}
