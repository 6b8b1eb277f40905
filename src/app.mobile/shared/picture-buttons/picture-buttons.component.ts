/*
 * Draws a row of round icon buttons from view models and reports the tapped one by its `Action`.
 * That string links everything: it keys the loop, finds the icon in `icons`, is compared with
 * `busy` and is what `choose` emits. The component starts no action itself, so the parent sets
 * `busy` when it begins one and clears it afterwards; meanwhile that button shows a spinner while
 * the others still answer to taps.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { IonSpinner } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { ButtonViewModel } from 'corvane/shared/components/ui-button/button.view-model';

/** The most important actions of a product's page: round icons with captions. */
@Component({
  selector: 'app-picture-buttons',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, IonSpinner, TranslatePipe],
  template: `
    @for (button of buttons; track button.Action) {
      @let isBusy = button.Action === busy;
      <button type="button" [attr.aria-busy]="isBusy || null" (click)="isBusy || choose.emit(button.Action)">
        <span class="picture">
          @if (isBusy) {
            <ion-spinner aria-hidden="true" />
          } @else {
            <app-custom-icon width="24" height="24" color="var(--brand)" [name]="icons[button.Action] ?? 'info'" />
          }
        </span>
        {{ button.Title | translate }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      margin: var(--space-3) 0 var(--space-2);
      /* Scrolls if the captions are long or the phone is narrow */
      overflow-x: auto;
    }

    /* Without buttons only the distance between the neighbours remains */
    :host(:empty) {
      display: block;
      margin-bottom: 0;
      overflow: visible;
    }

    button {
      display: grid;
      flex: 1 0 64px;
      gap: var(--space-1);
      align-content: start;
      justify-items: center;
      padding: var(--space-1) var(--space-1) var(--space-2);
      font: var(--font-caption);
      text-align: center;
    }

    .picture {
      display: grid;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
      background: var(--surface);
      border-radius: var(--radius-round);
      box-shadow: var(--shadow-1);
    }
  `,
})
export class PictureButtonsComponent {
  /**
   * The `Action` of each must be unique: it is the key of the loop, and two equal ones would turn
   * busy together. An action without an entry in `icons` gets the icon 'info'.
   */
  @Input({ required: true }) buttons!: ButtonViewModel[];
  /** The icons by action. */
  @Input() icons: Partial<Record<string, string>> = {};
  /** The action that is running: another tap on it does nothing. */
  @Input() busy = '';
  /**
   * Emits the button's `Action`; for the busy one the `||` in the template stops before `emit`.
   */
  @Output() readonly choose = new EventEmitter<string>();
}
