/*
 * Lets the user set new maximums for one limit and sends them as a claim to be signed. `ngOnInit`
 * fills the view model from the inputs, the sliders edit it, and `apply` passes it to the change
 * service. The outcome leaves by two ways: `done` hands the claim to the parent, and
 * `CardClaimEndingService` tells the user when there is no claim or the modal has gone. `sending`
 * locks the fields and the buttons for as long as the change is under way.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, OnDestroy, OnInit, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { finalize } from 'rxjs';

import { IModalService } from 'corvane/core/modals/i-modal.service';
import { SliderFormControlComponent } from 'corvane/form-controls/components/slider/slider-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { DocumentCardLimitChangeModel } from 'corvane/products/cards/claims/document-card-limit-change.model';
import { CardLimitChangeService } from 'corvane/products/cards/limits/card-limit-change.service';
import { CardLimitChangeViewModel } from 'corvane/products/cards/limits/card-limit-change.view-model';
import { CardLimitViewModel } from 'corvane/products/cards/limits/card-limit.view-model';
import { CardLimitsService } from 'corvane/products/cards/limits/card-limits.service';
import { CardModel } from 'corvane/products/core/models/card.model';
import { KeyValueComponent } from 'corvane/shared/components/key-value/key-value.component';
import { NotificationAlertComponent } from 'corvane/shared/components/universal/alert/notification-alert.component';
import { CardClaimEndingService } from 'src/app.mobile/custom.module/cards/card-claim-ending.service';

/** Sets the maximums of one limit. */
@Component({
  selector: 'card-limit-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, KeyValueComponent, NotificationAlertComponent, SliderFormControlComponent, TranslatePipe],
  template: `
    <h2>{{ Model.LimitName | translate }}</h2>
    <p>{{ 'Новый лимит начнёт действовать сразу после подписания' | translate }}</p>
    <!-- The fields are locked, as the signature belongs to the values that were saved. -->
    <div [inert]="sending">
      @for (control of Model.Controls; track control.Name) {
        @if (Model.isFree(control)) {
          <app-key-value [key]="control.Label" [value]="'Без ограничений' | translate" />
          <app-custom-button type="secondary" size="s" (click)="Model.enterLimit(control)">{{
            'Ввести лимит' | translate
          }}</app-custom-button>
        } @else {
          <slider-control [model]="$any(control)" [form]="Model.Form" />
        }
      }
      @if (Model.HasError) {
        <kw-notification-alert type="attention">{{ Model.ErrorMessage | translate }}</kw-notification-alert>
      }
    </div>
    <app-custom-button [disabled]="!Model.IsValid" [loading]="sending" (click)="apply()">{{ 'Установить' | translate }}</app-custom-button>
    <app-custom-button type="link" [disabled]="sending" (click)="done.emit()">{{ 'Отмена' | translate }}</app-custom-button>
  `,
  styles: `
    p {
      margin-bottom: var(--space-4);
      font: var(--font-small);
      color: var(--text-muted);
    }

    slider-control,
    app-key-value,
    app-custom-button {
      display: block;
      margin-top: var(--space-4);
    }

    app-key-value + app-custom-button {
      margin-top: 0;
    }
  `,
})
export class CardLimitModalComponent implements OnInit, OnDestroy {
  @Input({ required: true }) card!: CardModel;
  /**
   * The limit being edited; `limits` supplies the whole list that the view model receives beside
   * it.
   */
  @Input({ required: true }) limit!: CardLimitViewModel;
  /** The limits of the card and of its account. */
  @Input() limits: CardLimitViewModel[] = [];
  /** Emits the claim, or nothing if the bank hasn't carried it out. */
  @Output() readonly done = new EventEmitter<DocumentCardLimitChangeModel | undefined>();

  /**
   * Created with the component but empty until `ngOnInit`, as the inputs aren't set at
   * construction time.
   */
  readonly Model = new CardLimitChangeViewModel();
  sending = false;

  /**
   * Needed because the change isn't cancelled when the component is destroyed, so its answer can
   * arrive afterwards.
   */
  private _isGone = false;

  constructor(
    private readonly _changes: CardLimitChangeService,
    private readonly _limits: CardLimitsService,
    private readonly _modals: IModalService,
    private readonly _ending: CardClaimEndingService,
  ) {}

  ngOnInit(): void {
    // Runs once: inputs that change later aren't passed on to the view model, so another limit
    // needs a new instance of the modal.
    this.Model.setLimit(this.card, this.limit, this.limits);
  }

  ngOnDestroy(): void {
    // The flag has to be set here, as it is the sole sign by which `apply` learns that nobody is
    // left to show the claim.
    this._isGone = true;
    this.Model.unsubscribeFromChanges();
  }

  apply(): void {
    // Stops a second claim while the first is under way, even if the call doesn't come from the
    // disabled button.
    if (!this.Model.IsValid || this.sending) return;
    this.sending = true;
    // `finalize` unlocks the form on completion and on failure alike, so after an error the user
    // can correct the values and apply again. The subscription isn't ended in `ngOnDestroy`, as
    // the result must still be reported to a user who has moved on.
    this._changes
      .change(this.Model)
      .pipe(finalize(() => (this.sending = false)))
      .subscribe({
        next: (claim) => {
          // A user who has left the page still reads the result.
          if (!claim || this._isGone) this._ending.tell(this.Model);
          // The refresh is sent with or without a claim, before the parent is told. The page then
          // reads the limits again instead of trusting the values entered here.
          this._limits.RefreshLimits$.next();
          // An undefined claim gives the parent the same signal as the cancel button: close the
          // modal and show no result.
          this.done.emit(claim);
        },
        // `done` isn't emitted on an error, so the modal stays open with the entered values.
        error: (failure) => this._modals.showError(failure),
      });
  }
}
