import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, distinctUntilKeyChanged, filter, of, Subscription, switchMap, tap } from 'rxjs';

import { BannerViewModel } from 'corvane/banners/banner.view-model';
import { BannersModuleOptions } from 'corvane/banners/banners.options';
import { BannersService } from 'corvane/banners/banners.service';
import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { getSoftHeightAnimation } from 'corvane/shared/animations/animations';
import { CarouselComponent } from 'corvane/shared/components/carousel/carousel.component';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** What the bank offers to the company, behind a row that opens it. */
@Component({
  selector: 'app-banners',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CarouselComponent, CustomIconComponent, TranslatePipe],
  animations: [getSoftHeightAnimation()],
  templateUrl: './banners.component.html',
  styleUrl: './banners.component.scss',
})
export class BannersComponent implements OnInit, OnDestroy {
  banners: BannerViewModel[] = [];
  ShowBanners = false;
  /** The user comes back to the banner last looked at. */
  ActiveSlideIdx = 0;

  private _reading?: Subscription;

  constructor(
    private readonly _service: BannersService,
    private readonly _user: UserCorporateService,
    private readonly _links: LinkOpenerService,
    private readonly _router: Router,
  ) {}

  get bannerActive(): BannerViewModel | undefined {
    return this.banners[this.ActiveSlideIdx];
  }

  ngOnInit(): void {
    if (!BannersModuleOptions.Instance.BannerCrm) return;
    this._reading = this._user
      .getOrganization()
      .pipe(
        catchError(() => of(null)),
        switchMap(() => this._user.userOrganization$),
        filter((organization): organization is OrganizationInfoModel => Boolean(organization)),
        distinctUntilKeyChanged('ExtCorporateRef'),
        tap(() => {
          this.banners = [];
          this.ActiveSlideIdx = 0;
        }),
        switchMap(({ BranchCodeRef, ExtCorporateRef }) =>
          this._service.getCrmBanner(ExtCorporateRef, BranchCodeRef).pipe(catchError(() => of([]))),
        ),
      )
      .subscribe((banners) => (this.banners = BannerViewModel.prepareData(banners.sort((a, b) => (a.Id ?? 0) - (b.Id ?? 0)))));
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  open({ Link = '' }: BannerViewModel): void {
    if (Link.startsWith('/')) void this._router.navigateByUrl(Link);
    else this._links.openInApp(Link);
  }
}
