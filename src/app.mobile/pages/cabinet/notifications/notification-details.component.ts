import { AsyncPipe, DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, Observable, Subscription, tap } from 'rxjs';

import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { ServerLinkService } from 'corvane/core/application/server-link.service';
import { companyEnd$ } from 'corvane/core/storage/company-holder';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { NotificationService } from 'corvane/user/notification.service';
import { BankNotice } from 'corvane/user/push/push.dto';
import { pageAddresses } from '../page-addresses';

@Component({
  selector: 'notification-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AsyncPipe,
    ContainerWithShadowComponent,
    CustomButtonComponent,
    DatePipe,
    KwNavigateBarModule,
    LoadStateComponent,
    TranslatePipe,
  ],
  templateUrl: './notification-details.component.html',
  styleUrl: './notification-details.component.scss',
})
export class NotificationDetailsComponent implements OnInit, OnDestroy {
  item?: BankNotice;
  image$?: Observable<string>;
  imageLoading = true;
  hasFailed = false;

  private readonly _id: string;
  private _reading?: Subscription;
  /** The notice belongs to the company that the user has left. */
  private _isOver = false;

  constructor(
    { snapshot }: ActivatedRoute,
    private readonly _notifications: NotificationService,
    private readonly _links: LinkOpenerService,
    private readonly _serverLinks: ServerLinkService,
    private readonly _router: Router,
  ) {
    this._id = snapshot.params['id'];
    companyEnd$.pipe(takeUntilDestroyed()).subscribe(() => {
      this._isOver = true;
      this._reading?.unsubscribe();
      this.item = this.image$ = undefined;
    });
  }

  ionViewWillEnter(): void {
    if (this._isOver) void this._router.navigateByUrl(pageAddresses.notifications, { replaceUrl: true });
  }

  ngOnInit(): void {
    this._show();
    // Who comes by a link finds the list not read yet.
    if (!this.item) this.read();
  }

  ngOnDestroy(): void {
    this._reading?.unsubscribe();
  }

  read(): void {
    this.hasFailed = false;
    this._reading = this._notifications.getNotifications(true).subscribe({
      next: () => {
        this._show();
        this.hasFailed = !this.item;
      },
      error: () => (this.hasFailed = true),
    });
  }

  goToLink(): void {
    const link = this.item?.notificationButtonLink;
    if (link?.includes('http')) this._links.openInBrowser(link);
    else this._serverLinks.follow(link);
  }

  private _show(): void {
    this.item = this._notifications.getNotification(this._id);
    const picture = this.item?.notificationPicture;
    if (!picture) return;
    // The text is worth reading without it.
    this.image$ = this._notifications.getImage(picture).pipe(
      tap(() => (this.imageLoading = false)),
      catchError(() => {
        this.image$ = undefined;
        return EMPTY;
      }),
    );
  }
}
