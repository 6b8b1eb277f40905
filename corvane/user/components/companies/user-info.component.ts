import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, map, retry, startWith, Subscription, switchMap, tap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

const again = { count: 5, delay: 5000 };

/** For whom the user works, with the way to the page where that changes. */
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
      min-height: var(--touch-target);
      padding: var(--space-1) 0;
      font: var(--font-body-strong);
      color: var(--link);
      text-align: start;
      overflow-wrap: anywhere;
    }

    /* The page behind it has the whole name. */
    .name > span {
      display: -webkit-box;
      overflow: hidden;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    .name_blocked {
      display: flex;
      align-items: center;
      color: var(--danger);
    }
  `,
})
export class UserInfoComponent implements OnInit, OnDestroy {
  organization: OrganizationInfoModel | null = null;

  private readonly _following = new Subscription();

  constructor(
    private readonly _userService: UserCorporateService,
    private readonly _globalEvents: GlobalEventService,
    private readonly _navigation: NavController,
  ) {}

  ngOnInit(): void {
    this._following.add(this._userService.userOrganization$.subscribe((organization) => (this.organization = organization)));
    const switches = this._globalEvents.onCompanyChange().pipe(
      // Until the new company's answer is there, the former name would be wrong.
      tap(() => (this.organization = null)),
      map(() => true),
    );
    const reads = switches.pipe(
      startWith(false),
      // Without a name there is no way to the user page, so a lost answer is asked for again.
      switchMap((switched) =>
        this._userService.getOrganization(switched).pipe(
          retry(again),
          catchError(() => EMPTY),
        ),
      ),
    );
    this._following.add(reads.subscribe());
  }

  ngOnDestroy(): void {
    this._following.unsubscribe();
  }

  openSelectAccountPage(): void {
    void this._navigation.navigateForward('/cabinet/user');
  }
}
