/*
 * Fetches the banners of one type and sorts them into the list that belongs to that type, while
 * the other lists stay empty. The work hangs on the stream made in ngOnInit: each answer passes
 * through _show, which resets the whole state of the view. A tap ends in goToLink, directly or by
 * way of the sheet's button.
 */
import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, Input, OnInit, SecurityContext } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { Router } from '@angular/router';
import { Observable, tap } from 'rxjs';

import { MobileBannerDto, MobileBannersService, MobileBannerTypes } from 'corvane/banners/mobile-banners.service';
import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CarouselComponent } from 'corvane/shared/components/carousel/carousel.component';

/** The bank's own advertising: pictures in a row, blocks with a text, or a sheet with pages. */
@Component({
  selector: 'app-mobile-banners',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, CarouselComponent, CustomButtonComponent, CustomModalComponent],
  templateUrl: './mobile-banners.component.html',
  styleUrl: './mobile-banners.component.scss',
})
export class MobileBannersComponent implements OnInit {
  @Input({ required: true }) type!: keyof typeof MobileBannerTypes;

  /**
   * Needs a subscriber: without one, nothing reaches _show and isLoading stays true.
   */
  banners$?: Observable<MobileBannerDto[] | null>;
  isLoading = true;
  squares: MobileBannerDto[] = [];
  /**
   * Runs parallel to squares: the picture at index 2 belongs to the banner at index 2.
   */
  squareImages: string[] = [];
  rects: MobileBannerDto[] = [];
  modals: MobileBannerDto[] = [];
  showModal = false;
  currentModalInd = 0;

  constructor(
    private readonly _service: MobileBannersService,
    private readonly _router: Router,
    private readonly _sanitizer: DomSanitizer,
    private readonly _links: LinkOpenerService,
  ) {}

  ngOnInit(): void {
    this.banners$ = this._service.getBanners(MobileBannerTypes[this.type]).pipe(tap((banners) => this._show(banners)));
  }

  /**
   * '/cabinet' stays within the app's router, while a link with a scheme, such as 'https:', goes
   * to the link opener.
   */
  goToLink({ link }: MobileBannerDto): void {
    if (link.startsWith('/')) void this._router.navigateByUrl(link);
    else this._links.openInApp(link);
  }

  /** The sheet makes way for the page that it leads to. */
  goToButtonLink(banner: MobileBannerDto, event: Event): void {
    // Keeps the tap from also reaching handlers of the elements around the button.
    event.stopPropagation();
    this.showModal = false;
    this.goToLink(banner);
  }

  private _show(banners: MobileBannerDto[] | null): void {
    // Null means that there is no answer yet; an empty list is an answer and ends the loading.
    this.isLoading = !banners;
    const list = banners ?? [];
    this.squares = this.type === 'square' ? list : [];
    // Sanitized here, once per answer; a picture without an address becomes an empty text, which
    // keeps the indexes in step.
    this.squareImages = this.squares.map((banner) => this._sanitizer.sanitize(SecurityContext.URL, this._service.getPicture(banner)) ?? '');
    this.rects = this.type === 'rect' ? list : [];
    this.modals = this.type === 'modal' ? list : [];
    this.currentModalInd = 0;
    // Two banners of type 'modal' open the sheet at page 0, none leaves it shut. A later answer
    // opens it again, even after the user has closed it.
    this.showModal = this.modals.length > 0;
  }
}
