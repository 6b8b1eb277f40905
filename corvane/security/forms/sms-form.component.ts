import { Directive, EventEmitter, Input, OnDestroy, Output, signal } from '@angular/core';
import { Subject, takeUntil } from 'rxjs';

import { TimerViewModel } from 'corvane/shared/components/timer/timer.view-model';
import { SecurityViewModel } from './security.view-model';
import { SMSSecurityFormViewModel } from './sms-security-form.view-model';

/** Asks for a code that is valid for a limited time. After that the user can only request a new one. */
@Directive()
export class SmsFormComponent implements OnDestroy {
  @Output() readonly submit = new EventEmitter<void>();
  @Output() readonly cancel = new EventEmitter<void>();
  /** The user asks for a new code. */
  @Output() readonly refresh = new EventEmitter<void>();

  readonly model = signal<SMSSecurityFormViewModel | undefined>(undefined);
  readonly timer = signal(new TimerViewModel());

  protected readonly _destroyed = new Subject<void>();
  private readonly _otherModel = new Subject<void>();

  constructor() {
    this.timer()
      .OnReset.pipe(takeUntil(this._destroyed))
      .subscribe(() => this.refreshCode());
  }

  /** With every new code there is a new view model. */
  @Input() set Model(model: SecurityViewModel | null | undefined) {
    this._otherModel.next();
    this.model.set(model as SMSSecurityFormViewModel | undefined);
    if (!model) return;
    this.timer().setTimeOut(model.Timeout);
    model.OnValid.pipe(takeUntil(this._otherModel)).subscribe(() => this.submitForm());
    model.OnRefreshFailed.pipe(takeUntil(this._otherModel)).subscribe(() => this.timer().dropTimer());
  }

  get canSubmit(): boolean {
    return this.timer().IsLive && Boolean(this.model()?.Form.valid);
  }

  ngOnDestroy(): void {
    this._otherModel.next();
    this._destroyed.next();
    this.timer().dropTimer();
  }

  submitForm(): void {
    if (this.canSubmit) this.submit.emit();
  }

  protected refreshCode(): void {
    if (this.model()?.Loading) return;
    this.timer().resetTimer();
    this.refresh.emit();
  }
}
