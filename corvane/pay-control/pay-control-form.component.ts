import { ChangeDetectionStrategy, Component, EventEmitter, HostListener, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { Observable, Subject, takeUntil } from 'rxjs';

import { GoBackService } from 'corvane/core/application/back/go-back.service';
import { TextFormMobileControlComponent } from 'corvane/form-controls/components/text/text-form-mobile-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { PayControlSecurityFormViewModel } from 'corvane/security/forms/pay-control-security-form.view-model';
import { SecurityViewModel } from 'corvane/security/forms/security.view-model';
import { TimerMobileComponent } from 'corvane/shared/components/timer/timer-mobile.component';
import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { AlertComponent } from 'corvane/shared/components/universal/alert/alert.component';

/**
 * Waits for the user's decision in the PayControl application. The transaction itself is followed by the component that shows
 * this one. Here the user sees the time left, can scan the QR code, and can type the password that the application shows when
 * its phone is offline.
 */
@Component({
  selector: 'pay-control-form',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    AlertComponent,
    CustomButtonComponent,
    ReactiveFormsModule,
    TextFormMobileControlComponent,
    TimerMobileComponent,
    TranslatePipe,
  ],
  templateUrl: './pay-control-form.component.html',
  styleUrls: ['../security/forms/security-form.scss', './pay-control-form.component.scss'],
})
export class PayControlFormComponent implements OnInit, OnDestroy {
  /** Emits when the surrounding modal closes. */
  @Input() cancelModal?: Observable<unknown> | null;
  @Output() readonly submit = new EventEmitter<void>();
  @Output() readonly cancel = new EventEmitter<void>();
  /** The user wants another request in the application. */
  @Output() readonly refresh = new EventEmitter<void>();

  readonly timer = new TimerViewModel();
  private _model?: PayControlSecurityFormViewModel;
  private readonly _otherModel = new Subject<void>();
  private readonly _destroyed = new Subject<void>();

  constructor(private readonly _back: GoBackService) {}

  get Model(): PayControlSecurityFormViewModel | undefined {
    return this._model;
  }
  @Input() set Model(model: SecurityViewModel | null | undefined) {
    this._otherModel.next();
    this._model = (model ?? undefined) as PayControlSecurityFormViewModel | undefined;
    if (!model) return;
    this.timer.setTimeOut(model.Timeout);
    model.OnValid.pipe(takeUntil(this._otherModel)).subscribe(() => this.submitForm());
  }

  /** Going back is disabled: a "back" on the way from the application would throw away what the user has just confirmed there. */
  ngOnInit(): void {
    this._back.disableGoingBack(this);
    this.cancelModal?.pipe(takeUntil(this._destroyed)).subscribe(() => this.timer.dropTimer());
  }

  ngOnDestroy(): void {
    this._back.enableGoingBack(this);
    this._otherModel.next();
    this._destroyed.next();
    this.timer.dropTimer();
  }

  /** Enter confirms a typed password wherever the focus is. */
  @HostListener('document:keydown', ['$event'])
  keyboardInput(event: KeyboardEvent): void {
    if (event.key === 'Enter' && this.Model?.IsOfflineConfirm) this.submitForm();
  }

  submitForm(): void {
    if (this.Model?.Form.valid) this.submit.emit();
  }
}
