import { AsyncPipe, DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, Observable, Subscription, tap } from 'rxjs';

import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { ServerLinkService } from 'corvane/core/application/server-link.service';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { NotificationService } from 'corvane/user/notification.service';
import { BankNotice } from 'corvane/user/push/push.dto';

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

  constructor(
    { snapshot }: ActivatedRoute,
    private readonly _notifications: NotificationService,
    private readonly _links: LinkOpenerService,
    private readonly _serverLinks: ServerLinkService,
  ) {
    this._id = snapshot.params['id'];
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
