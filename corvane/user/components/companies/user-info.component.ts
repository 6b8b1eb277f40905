import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { NavController } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, map, startWith, Subscription, switchMap } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { UserCorporateService } from 'corvane/user/user-corporate.service';

/** For whom the user works, with the way to the page where that changes. */
@Component({
  selector: 'kw-user-info',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AsyncPipe, ContragentNameFormatDirective, TranslatePipe],
  template: `
    @if (organization$ | async; as organization) {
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
      font: var(--font-body-strong);
      color: var(--link);
      text-align: start;
      overflow-wrap: anywhere;
    }

    .name_blocked {
      display: flex;
      align-items: center;
      color: var(--danger);
    }
  `,
})
export class UserInfoComponent implements OnInit, OnDestroy {
  readonly organization$ = this._userService.userOrganization$;

  private _following?: Subscription;

  constructor(
    private readonly _userService: UserCorporateService,
    private readonly _globalEvents: GlobalEventService,
    private readonly _navigation: NavController,
  ) {}

  ngOnInit(): void {
    this._following = this._globalEvents
      .onCompanyChange()
      .pipe(
        map(() => true),
        startWith(false),
        // The block shows what is known; the page behind it tells of failures.
        switchMap((switched) => this._userService.getOrganization(switched).pipe(catchError(() => EMPTY))),
      )
      .subscribe();
  }

  ngOnDestroy(): void {
    this._following?.unsubscribe();
  }

  openSelectAccountPage(): void {
    void this._navigation.navigateForward('/cabinet/user');
  }
}
