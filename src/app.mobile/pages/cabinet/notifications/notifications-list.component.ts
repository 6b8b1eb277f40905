/*
 * Lists the notices and opens the chosen one on its own page. Entering the page and pulling to
 * refresh both put a new stream into `list$` and then tell `notices` to read it; leaving the page
 * ends the reading. The order matters, because `notices` gets its stream by way of `list$`.
 */
import { DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent, IonRefresher, IonRefresherContent, RefresherCustomEvent } from '@ionic/angular';
import { Observable } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { convertToDateTime } from 'corvane/core/utils/date-parse.utils';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { NotificationService } from 'corvane/user/notification.service';
import { BankNotice } from 'corvane/user/push/push.dto';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';
import { pageAddresses } from '../page-addresses';

/** The bank's notices to the company, the newest first. */
@Component({
  selector: 'notifications-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithShadowComponent,
    DatePipe,
    IonContent,
    IonRefresher,
    IonRefresherContent,
    KwNavigateBarModule,
    LoadStateComponent,
    MoreRowsComponent,
  ],
  templateUrl: './notifications-list.component.html',
  styleUrls: ['../../../shared/refreshed-content.scss', './notifications-list.component.scss'],
})
export class NotificationsListComponent {
  protected readonly getDay = convertToDateTime;
  /**
   * Has no value until the page is entered for the first time, so nothing may read it earlier.
   */
  list$!: Observable<BankNotice[]>;
  /**
   * Takes a function and not the stream itself, as `list$` is replaced on entering and on
   * refreshing.
   */
  readonly notices = new Reading(() => this.list$);

  constructor(
    private readonly _notifications: NotificationService,
    private readonly _router: Router,
  ) {}

  ionViewWillEnter(): void {
    // Assigned before `resume`, which could otherwise work with the stream of the previous visit.
    this.list$ = this._notifications.getNotifications();
    this.notices.resume();
  }

  ionViewWillLeave(): void {
    this.notices.end();
  }

  /** Ends the refresher's own animation at once, as the list shows that it is loading. */
  doRefresh({ target }: RefresherCustomEvent): void {
    // Unlike on entering, the service is called with `true`, and the reading starts anew instead
    // of being resumed.
    this.list$ = this._notifications.getNotifications(true);
    this.notices.readAnew();
    void target.complete();
  }

  open({ id }: BankNotice): void {
    void this._router.navigate([pageAddresses.notifications, id]);
  }
}
