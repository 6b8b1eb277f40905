/*
 * Saves the PIN as soon as the view model reports two equal entries. The result goes to the parent
 * through the outputs, and a stored PIN is also announced to the rest of the app. If the save ends
 * without a value, the entry starts again without an error. The component listens from its
 * construction until it is destroyed.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { defaultIfEmpty, exhaustMap, map, Subject, takeUntil } from 'rxjs';

import { GlobalEventService } from 'corvane/core/application/global-events.service';
import { PinCodeKeyboardPersonalMobileComponent } from 'corvane/shared/components/pin-keypad/pin-code-keyboard-personal-mobile.component';
import { CreatePinManagerService } from './create-pin-manager.service';
import { PinMarksComponent } from './pin-marks.component';
import { SetPinCodeViewModel } from './set-pin-code.view-model';

/** Asks for a new PIN and stores it on the phone. */
@Component({
  selector: 'kw-set-pin-code-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [PinCodeKeyboardPersonalMobileComponent, PinMarksComponent, ReactiveFormsModule, TranslatePipe],
  templateUrl: './set-pin-code-form.component.html',
  styleUrl: './set-pin-code-form.component.scss',
})
export class SetPinCodeFormComponent implements OnDestroy {
  /** False for the first PIN after a log-in. */
  @Input() isChangingPinCode = false;
  /**
   * Emitted after the entry has been reset, so the user can type again at once.
   */
  @Output() readonly error = new EventEmitter<void>();
  /** Emits true if this was the user's first PIN. */
  @Output() readonly success = new EventEmitter<boolean>();

  /**
   * Has to be set by an initializer, because the constructor already subscribes to it.
   */
  viewModel = new SetPinCodeViewModel();

  private readonly _destroyed = new Subject<void>();

  constructor(
    private readonly _manager: CreatePinManagerService,
    private readonly _globalEvents: GlobalEventService,
  ) {
    this._listen();
  }

  ngOnDestroy(): void {
    this._destroyed.next();
    this._destroyed.complete();
  }

  /**
   * While a PIN is being saved, exhaustMap ignores further ones. A save that completes without a
   * value arrives as false.
   */
  private _listen(): void {
    this.viewModel.ready
      .pipe(
        exhaustMap((pin) =>
          this._manager.savePin(pin).pipe(
            map(() => true),
            defaultIfEmpty(false),
          ),
        ),
        takeUntil(this._destroyed),
      )
      .subscribe({
        next: (isSaved) => {
          if (!isSaved) {
            this.viewModel.reset();
            return;
          }
          this._globalEvents.pinAuthorized(true);
          this.success.emit(!this.isChangingPinCode);
        },
        error: () => {
          this.viewModel.reset();
          // An error ends the subscription. Without a new one, the next PIN would be accepted by
          // the view model but never saved.
          this._listen();
          this.error.emit();
        },
      });
  }
}
