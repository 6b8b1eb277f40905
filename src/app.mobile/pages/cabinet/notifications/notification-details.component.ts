/*
 * Shows one notice of the bank with its picture and follows its link. `find` supplies the notice,
 * from those already held or after reading the list, and `show` prepares the picture of a notice
 * that has one. The picture is loaded apart from the text, so its failure doesn't affect the rest
 * of the page.
 */
import { AsyncPipe, DatePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, map, Observable, of, tap } from 'rxjs';

import { LinkOpenerService } from 'corvane/core/application/link-opener.service';
import { ServerLinkService } from 'corvane/core/application/server-link.service';
import { convertToDateTime } from 'corvane/core/utils/date-parse.utils';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { NotificationService } from 'corvane/user/notification.service';
import { BankNotice } from 'corvane/user/push/push.dto';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { RecordPage } from 'src/app.mobile/shared/record.page';

@Component({
  selector: 'notification-details',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, ContainerWithShadowComponent, CustomButtonComponent, DatePipe, PageComponent, TranslatePipe],
  templateUrl: './notification-details.component.html',
  styleUrl: './notification-details.component.scss',
})
export class NotificationDetailsComponent extends RecordPage<BankNotice> {
  image$?: Observable<string>;
  imageLoading = true;
  protected readonly getDay = convertToDateTime;

  constructor(
    private readonly _notifications: NotificationService,
    private readonly _links: LinkOpenerService,
    private readonly _serverLinks: ServerLinkService,
  ) {
    super();
  }

  get item(): BankNotice | undefined {
    return this.record;
  }

  goToLink(): void {
    // An address with "http" anywhere in it opens in the browser; anything else, even a missing
    // link, goes to the service for the bank's own links.
    const link = this.item?.notificationButtonLink;
    if (link?.includes('http')) this._links.openInBrowser(link);
    else this._serverLinks.follow(link);
  }

  /** When the page is opened by a link, the list hasn't been read yet. */
  protected find(id: string): Observable<BankNotice | undefined> {
    // After reading, the notice is looked up by its id once more, so an unknown id gives undefined
    // and not an error.
    const held = this._notifications.getNotification(id);
    return held ? of(held) : this._notifications.getNotifications(true).pipe(map(() => this._notifications.getNotification(id)));
  }

  /**
   * Calling this again keeps the stream that exists, so the picture isn't replaced by a new
   * request.
   */
  protected override show({ notificationPicture: picture }: BankNotice): void {
    if (!picture) return;
    // Without the picture the text is still shown.
    this.image$ ??= this._notifications.getImage(picture).pipe(
      tap(() => (this.imageLoading = false)),
      catchError(() => {
        // Without this reset the `??=` above would hold on to the failed stream, and a later call
        // couldn't try again.
        this.image$ = undefined;
        return EMPTY;
      }),
    );
  }
}
