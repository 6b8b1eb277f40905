/*
 * Frames the fields that a page projects into it and adds the buttons for sending and cancelling.
 * It saves nothing itself: the page passes in `valid` and `sending`, hears the two events and does
 * the work.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';

/** The few fields of a claim, opened on the page that shows the setting to be changed. */
@Component({
  selector: 'card-claim-entry',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, CustomButtonComponent, TranslatePipe],
  template: `
    <!-- While the claim is being saved, signed or sent, it can neither be changed nor cancelled here. -->
    <app-container-with-shadow [inert]="sending">
      <ng-content />
      <app-custom-button [disabled]="!valid" [loading]="sending" (click)="send.emit()">{{ 'Отправить' | translate }}</app-custom-button>
      <app-custom-button type="link" [class.is-away]="sending" (click)="cancel.emit()">{{ 'Отмена' | translate }}</app-custom-button>
    </app-container-with-shadow>
  `,
  styles: `
    app-custom-button {
      display: block;
      margin-top: var(--space-4);
    }

    /* Hidden but still in its place, so that the page keeps its length. */
    .is-away {
      visibility: hidden;
    }
  `,
})
export class CardClaimEntryComponent {
  /**
   * False by default, so the send button stays disabled until the page reports valid fields.
   */
  @Input() valid = false;
  /**
   * The page has to set this back when the work ends, also after a failure: until then `inert`
   * blocks clicks and focus in the whole frame, the projected fields included.
   */
  @Input() sending = false;
  @Output() readonly send = new EventEmitter<void>();
  @Output() readonly cancel = new EventEmitter<void>();
}
