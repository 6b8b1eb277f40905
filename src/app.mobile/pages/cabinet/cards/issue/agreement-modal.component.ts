/*
 * Shows a given text in a modal under a fixed heading and passes the modal's close event on to the
 * parent, which has to remove the component, since nothing here hides it.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { CustomModalComponent } from 'corvane/mobile/modal-sheet/custom-modal.component';

/** The bank's rules for personal data, in its own words. */
@Component({
  selector: 'agreement-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomModalComponent, TranslatePipe],
  template: `
    <app-custom-modal [showTabsOnClose]="false" (close)="close.emit()">
      <h2>{{ 'Обработка персональных данных' | translate }}</h2>
      <p>{{ text | translate }}</p>
    </app-custom-modal>
  `,
  styles: `
    p {
      margin-top: var(--space-4);
      white-space: pre-line;
    }
  `,
})
export class AgreementModalComponent {
  /**
   * Line breaks within the text are kept on screen by the pre-line style of the paragraph.
   */
  @Input({ required: true }) text = '';
  @Output() readonly close = new EventEmitter<void>();
}
