/*
 * Shows the current organisation's name as a button to the user page, or a warning if the
 * organisation is blocked. Display and loading are separate: the name comes from the service's
 * userOrganization$ stream, while a request started alongside is repeated on failure and its own
 * result is ignored. Both subscriptions end with the component.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { retry, Subscription } from 'rxjs';

import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/**
 * Up to five repeats, five seconds apart, so at most six attempts in all.
 */
const again = { count: 5, delay: 5000 };

/** The organisation for which the user works, with a link to the page where they can switch. */
@Component({
  selector: 'kw-user-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContragentNameFormatDirective, TranslatePipe],
  template: `
    @if (organization) {
      @if (organization.IsBlocked) {
        <span class="name name_blocked">{{ 'Компания заблокирована' | translate }}</span>
      } @else {
        <button type="button" class="name" (click)="openSelectAccountPage()">
          <span [contragentNameFormat]="organization.ShortName"></span>
        </button>
      }
    }
  `,
  styles: `
    .name {
      display: flex;
      align-items: center;
      min-height: var(--touch-target);
      font: var(--font-body-strong);
      /* Two lines take the height of a single one. */
      line-height: calc(var(--touch-target) / 2);
      color: var(--link);
      text-align: start;
      overflow-wrap: anywhere;
    }

    /* Long names are cut; the user page shows them in full. */
    .name > span {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    .name_blocked {
      color: var(--danger);
    }
  `,
})
export class UserInfoComponent implements OnInit, OnDestroy {
  /**
   * While this is null the block stays empty.
   */
  organization: OrganizationInfoModel | null = null;

  /**
   * Holds both subscriptions, so a repeat still waiting for its delay is cancelled too when the
   * component goes.
   */
  private readonly _following = new Subscription();

  constructor(
    private readonly _userService: UserCorporateService,
    private readonly _navigation: NavController,
  ) {}

  ngOnInit(): void {
    // Subscribed before the request starts, so no organisation published during the request is
    // missed.
    this._following.add(this._userService.userOrganization$.subscribe((organization) => (this.organization = organization)));
    // The name is the only link to the user page, so a failed request is repeated.
    const reading = this._userService.getOrganization().pipe(retry(again));
    // When the repeats are used up, the failure is silently dropped; without a handler RxJS would
    // report it as an unhandled error.
    this._following.add(reading.subscribe({ error: () => undefined }));
  }

  ngOnDestroy(): void {
    this._following.unsubscribe();
  }

  openSelectAccountPage(): void {
    // The navigation's promise is deliberately not awaited.
    void this._navigation.navigateForward('/cabinet/user');
  }
}
