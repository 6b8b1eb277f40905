/*
 * Draws the outcome of an operation as a success view with one confirm button projected into it.
 * That button reads `hasNextStep` from the view through `#result`, so it gives up the primary look
 * when the view offers a next step.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { ModalBaseComponent } from 'corvane/core/modals/modal-base.component';
import { ResultModalModel } from 'corvane/core/modals/modal-root';
import { ResultModalContent } from 'corvane/core/modals/modal.service';
import { DocumentSuccessSendComponent, SuccessSendModel } from 'corvane/mobile/document-success/document-success-send.component';
import { KwUiButtonComponent } from 'corvane/shared/components/ui-button/kw-ui-button.component';

/** A result that the user confirms. `submit` emits the tapped button, or the model for the common button. */
@Component({
  selector: 'result-modal',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [DocumentSuccessSendComponent, KwUiButtonComponent, TranslatePipe],
  template: `
    <document-success-send #result [model]="model" (onClick)="submit.next($event)">
      <kw-ui-button fullSize [type]="result.hasNextStep ? 'secondary' : 'primary'" (onClick)="submit.next(model)">{{
        'Понятно' | translate
      }}</kw-ui-button>
    </document-success-send>
  `,
})
export class ResultModalComponent extends ModalBaseComponent implements ResultModalContent {
  /**
   * One object has to satisfy both types, as the template passes it unchanged to the success view.
   * If it isn't set, the confirm button emits undefined.
   */
  model?: ResultModalModel & SuccessSendModel;
}
