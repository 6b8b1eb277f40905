/*
 * Shows a translated message with a button that emits accept. What follows from the consent is
 * left to the parent component.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** Tells the user how their data will be used, before it is sent. */
@Component({
  selector: 'privacy-warning',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwUiButtonComponent, TranslatePipe],
  template: `
    @if (newModalMessage) {
      <p>{{ newModalMessage | translate }}</p>
      <kw-ui-button fullSize (onClick)="accept.emit()">{{ 'Понятно' | translate }}</kw-ui-button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-4);
    }
  `,
})
export class PrivacyWarningComponent {
  /**
   * Passed through translate, so it may be a translation key. While it is empty, neither text nor
   * button is drawn and accept can't fire.
   */
  @Input() newModalMessage = '';
  @Output() readonly accept = new EventEmitter<void>();
}
