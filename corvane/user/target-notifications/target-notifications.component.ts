import { ChangeDetectionStrategy, Component, Input, OnDestroy, OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import {
  catchError,
  defaultIfEmpty,
  EMPTY,
  filter,
  finalize,
  forkJoin,
  map,
  merge,
  Observable,
  of,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';

import { GlobalRefreshService } from 'corvane/core/application/global-refresh.service';
import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { ServerLinkService } from 'corvane/core/application/server-link.service';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { OpenLayersService } from 'corvane/core/modals/layers/open-layers.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';
import { CarouselComponent } from 'corvane/shared/components/carousel/carousel.component';
import { UserCorporateBaseService } from 'corvane/user/user-corporate-base.service';
import { NoticeButton, NotificationType, QuestionType, TargetNotice } from './target-notice';
import { TargetNotificationsService } from './target-notifications.service';

/** The pause before a notice that opens by itself. */
const queuePause = 500;

/** The bank's notices for one page: banners, news, and modals that open by themselves and may hold a poll. */
@Component({
  selector: 'target-notifications',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CarouselComponent, CustomButtonComponent, CustomIconComponent, CustomModalComponent, FormsModule, TranslatePipe],
  templateUrl: './target-notifications.component.html',
  styleUrl: './target-notifications.component.scss',
  host: { '[class.awaited]': 'isReading' },
})
export class TargetNotificationsComponent implements OnInit, OnDestroy {
  @Input() types: readonly NotificationType[] = Object.values(NotificationType);
  /** The user is busy on the page, for example with a search: no notice may open over it. */
  @Input() isPageBusy = false;

  readonly pageNumber = '001';
  readonly QuestionType = QuestionType;
  banners: TargetNotice[] = [];
  showQuestionModal = false;
  questionModal?: TargetNotice;
  customAnswer = '';

  fullscreenNews: TargetNotice[] = [];
  showFullscreenNewsModal = false;
  activeFullscreenNewsIndex = 0;
  /** The viewer grows from where the user has tapped. */
  newsModalOrigin = 'center center';
  /** True until the notices have been read for the first time. */
  protected isReading = true;

  /** The address of the page with the notices. Ionic keeps the page alive behind others, and no notice may open over those. */
  private _address = '';
  private _queue: TargetNotice[] = [];
  private _timer?: ReturnType<typeof setTimeout>;
  private readonly _pictures: string[] = [];
  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _notices: TargetNotificationsService,
    private readonly _user: UserCorporateBaseService,
    private readonly _links: LinkOpenerService,
    private readonly _serverLinks: ServerLinkService,
    private readonly _modals: IModalService,
    private readonly _refresh: GlobalRefreshService,
    private readonly _router: Router,
    private readonly _layers: OpenLayersService,
  ) {}

  protected get chosenAnswers(): string[] {
    const { answers = [], selectedAnswers = [] } = this.questionModal ?? {};
    return answers.length ? [...selectedAnswers].map((position) => answers[position]) : [this.customAnswer.trim()].filter(Boolean);
  }

  ngOnInit(): void {
    this._address = this._readAddress();
    this._router.events.pipe(takeUntil(this._destroyed)).subscribe((event) => {
      if (event instanceof NavigationStart) clearTimeout(this._timer);
      if (event instanceof NavigationEnd) this._waitForNext();
    });
    this._refresh.onRefresh$
      .pipe(
        startWith(undefined),
        switchMap(() => this.getNotifications()),
        takeUntil(this._destroyed),
      )
      .subscribe();
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
    clearTimeout(this._timer);
    this._pictures.forEach((address) => URL.revokeObjectURL(address));
  }

  /** The page works without notices, so a failure is ignored. */
  getNotifications(): Observable<unknown> {
    return this._notices.getProductItems(this.pageNumber).pipe(
      switchMap(() => forkJoin([this.getBanners(), this.getNews(), this.getModals()])),
      catchError(() => EMPTY),
      finalize(() => (this.isReading = false)),
    );
  }

  getBanners(): Observable<unknown> {
    const banners = this._read(NotificationType.banner);
    return this._loadPictures(banners, 'thumbnail').pipe(tap(() => (this.banners = banners)));
  }

  getNews(): Observable<unknown> {
    const news = this._read(NotificationType.news).sort((one, other) => Number(one.rank ?? 0) - Number(other.rank ?? 0));
    return this._loadPictures(news, 'thumbnail').pipe(tap(() => (this.fullscreenNews = news)));
  }

  /** Replaces the queue of an earlier reading, so that no notice opens twice. */
  getModals(): Observable<unknown> {
    const modals = this._read(NotificationType.modal);
    return this._loadPictures(modals, 'image').pipe(
      tap(() => {
        this._queue = modals.filter(({ id }) => id !== this.questionModal?.id);
        if (!this.showQuestionModal) this._waitForNext();
      }),
    );
  }

  checkBanner(notice: TargetNotice, tap?: MouseEvent): void {
    if (notice.urlLink) this._links.openInBrowser(notice.urlLink);
    else if (notice.type === NotificationType.news) {
      this.newsModalOrigin = tap ? `${tap.clientX}px ${tap.clientY}px` : 'center center';
      this.showFullscreenNews(notice);
    } else if (notice.question || notice.body || notice.image) this._openQuestion(notice);
  }

  showFullscreenNews({ id }: TargetNotice): void {
    this.onSwipe(this.fullscreenNews.findIndex((news) => news.id === id));
    this.showFullscreenNewsModal = true;
  }

  /** Each large picture is loaded when the user swipes to it. */
  onSwipe(index: number): void {
    this.activeFullscreenNewsIndex = index;
    this._loadPictures([this.fullscreenNews[index]], 'image').pipe(takeUntil(this._destroyed)).subscribe();
  }

  toggleFullscreenNewsModal(): void {
    this.showFullscreenNewsModal = !this.showFullscreenNewsModal;
  }

  hideNotification(notice: TargetNotice): void {
    this._notices.hide(notice);
    this.banners = this.banners.filter((banner) => banner !== notice);
  }

  toggleQuestionModal(): void {
    this.showQuestionModal = !this.showQuestionModal;
    if (!this.showQuestionModal) this._waitForNext();
  }

  selectAnswer(position: number): void {
    const notice = this.questionModal;
    if (!notice) return;
    if (notice.questType !== QuestionType.multiple) notice.selectedAnswers = new Set([position]);
    else if (!notice.selectedAnswers?.delete(position)) (notice.selectedAnswers ??= new Set()).add(position);
  }

  sendAnswers(): void {
    const chosen = this.chosenAnswers;
    if (!this.questionModal || !chosen.length) return;
    const { email = '', id, question = '' } = this.questionModal;
    this.toggleQuestionModal();
    this._user
      .getEmployee()
      .pipe(
        map(({ Name }) => Name ?? ''),
        catchError(() => of('')),
        switchMap((employeeName) => this._notices.sendAnswers({ id, question, answers: chosen.join(', '), employeeName, mailTo: email })),
      )
      .subscribe({ error: () => undefined });
  }

  checkButton({ link, localLink }: NoticeButton): void {
    if (!link) {
      if (localLink) this._modals.showInfo(localLink);
      return;
    }
    if (this.showQuestionModal) this.toggleQuestionModal();
    this.showFullscreenNewsModal = false;
    if (link.includes('http')) this._links.openInBrowser(link);
    else this._serverLinks.follow(readRoute(link));
  }

  private _read(type: NotificationType): TargetNotice[] {
    return this.types.includes(type) ? this._notices.getNotifications(this.pageNumber, type) : [];
  }

  private _waitForNext(): void {
    clearTimeout(this._timer);
    if (!this._queue.length) return;
    this._timer = setTimeout(() => {
      if (this.showQuestionModal || this._readAddress() !== this._address) return;
      if (this._isUserBusy()) this._waitForNext();
      else this._openQuestion(this._queue[0]);
    }, queuePause);
  }

  /** No notice opens while the user types or has something else open over the page. */
  private _isUserBusy(): boolean {
    return this.isPageBusy || this._layers.isUserBusy;
  }

  private _readAddress(): string {
    return this._router.url.split(/[?#]/)[0];
  }

  private _openQuestion(notice: TargetNotice): void {
    const gone = this._router.events.pipe(filter((event) => event instanceof NavigationStart));
    this._loadPictures([notice], 'image')
      .pipe(takeUntil(merge(this._destroyed, gone)))
      .subscribe(() => {
        // A notice that opens by itself counts as shown once it is on the screen.
        if (this._queue.includes(notice)) this._notices.hide(notice);
        this._queue = this._queue.filter((other) => other !== notice);
        notice.selectedAnswers = new Set([0]);
        this.customAnswer = '';
        this.questionModal = notice;
        this.showQuestionModal = true;
      });
  }

  /** Yields when all pictures are loaded. A notice whose picture fails is shown without it. */
  private _loadPictures(notices: TargetNotice[], kind: 'image' | 'thumbnail'): Observable<unknown> {
    const missing = notices.filter((notice) => notice[kind] && !notice[`${kind}Blob`]);
    return forkJoin(
      missing.map((notice) =>
        this._notices.getProductItemImage(notice[kind]!).pipe(
          tap((picture) => this._pictures.push((notice[`${kind}Blob`] = URL.createObjectURL(picture)))),
          catchError(() => of(undefined)),
        ),
      ),
    ).pipe(defaultIfEmpty([]));
  }
}

/** In the bank's links every parameter begins with a "?", and "&" may be part of a value. */
function readRoute(link: string): string {
  const [route, ...pairs] = link.split('?');
  const params = new URLSearchParams(pairs.map((pair) => [pair.split('=')[0], pair.split('=')[1] ?? '']));
  return pairs.length ? `${route}?${params}` : route;
}
