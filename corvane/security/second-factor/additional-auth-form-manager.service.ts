/*
 * Starts the second factor and brings its outcome to the log-in as one stream. When no factor is
 * required the model is passed on at once and no modal appears; otherwise the form component runs
 * in a modal and goes through the factors itself. An accepted log-in yields a value, a refusal
 * becomes an error, and cancelling or closing the modal completes the stream without a value.
 */
import { Injectable, Injector } from '@angular/core';
import { forkJoin, merge, Observable, of, switchMap, take, takeUntil, tap, throwError } from 'rxjs';

import { loadPart } from 'corvane/core/application/load-part';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { SecurityTypes } from 'corvane/security/core/security-types.enum';
import { AdditionalAuthFormManagerBaseService } from './additional-auth-form-manager-base.service';

/** Shows the factors one after another in a modal, until the session is open or the user cancels. */
@Injectable({ providedIn: 'root' })
export class AdditionalAuthFormManagerService extends AdditionalAuthFormManagerBaseService {
  constructor(
    private readonly _injector: Injector,
    private readonly _modalService: IModalService,
  ) {
    super();
  }

  startAdditionalAuth(): Observable<unknown> {
    // Loaded separately, as most users don't need it.
    return forkJoin([loadPart(() => import('./additional-auth.service')), loadPart(() => import('./additional-auth-form.component'))]).pipe(
      switchMap(([{ AdditionalAuthService }, { AdditionalAuthFormComponent }]) =>
        this._injector
          .get(AdditionalAuthService)
          .startAdditionalAuth()
          .pipe(
            switchMap((model) => {
              if (model.SecurityModel?.Type === SecurityTypes.NONE) return of(model);
              const container = this._modalService.showModal(AdditionalAuthFormComponent, { opensSession: true });
              const { instance } = container.InnerComponent;
              // Runs on every way out, including when the caller unsubscribes. After a success it
              // runs twice, for the value and for the completion that take(1) causes, so closing
              // must tolerate repetition.
              const close = () => container.close();
              instance.initialize(model);
              void container.open('', { offOverlayClose: true });
              return merge(instance.submit, instance.refused.pipe(switchMap((error) => throwError(() => error)))).pipe(
                takeUntil(merge(instance.cancel, container.onClose)),
                take(1),
                tap({ next: close, error: close, complete: close, unsubscribe: close }),
              );
            }),
          ),
      ),
    );
  }
}
