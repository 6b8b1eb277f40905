/*
 * Gives a log-out control its click handler and ends the running request with the control.
 * `logout` starts the service's request, and `ngOnDestroy` fires `_destroyed`, on which that
 * request's subscription stops.
 */
import { Directive, NgZone, OnDestroy } from '@angular/core';
import { Subject, takeUntil } from 'rxjs';

import { UserBaseService } from 'corvane/security/session/user-base.service';

/** What every control that logs out is built on. */
@Directive()
export class LogoutBaseComponent implements OnDestroy {
  protected readonly _destroyed = new Subject<void>();

  constructor(
    protected readonly _userService: UserBaseService,
    protected readonly _zone: NgZone,
  ) {}

  ngOnDestroy(): void {
    // `takeUntil` reacts to an emitted value and ignores mere completion, so `next` must come
    // before `complete`.
    this._destroyed.next();
    this._destroyed.complete();
  }

  logout(event: Event): void {
    event.preventDefault();
    event.stopPropagation();
    this._zone.run(() => this._userService.logout().pipe(takeUntil(this._destroyed)).subscribe());
  }
}
