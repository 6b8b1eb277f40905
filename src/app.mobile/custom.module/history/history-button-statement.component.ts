import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PrintStatementsTypeEnum } from 'corvane/history/statements/print-types';
import { HistoryButtonStatementBaseComponent } from 'corvane/history/widgets/history-button-statement-base.component';
import { CustomIconComponent } from 'corvane/mobile/custom-icon/custom-icon.component';
import { HistoryPrintFormMobileViewModel } from 'corvane/statement/print/history-print-form-mobile.view-model';
import { HistoryPrintService } from 'corvane/statement/print/history-print.service';

/** In the head of a history: a statement of the accounts without leaving the page. */
@Component({
  selector: 'history-button-statement',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomIconComponent, TranslatePipe],
  template: `
    <button type="button" [disabled]="disabled" [attr.aria-label]="title | translate" (click)="showStatement($event)">
      <app-custom-icon name="download" width="24" height="24" color="currentColor" />
    </button>
  `,
  styles: `
    button {
      display: grid;
      place-items: center;
      width: var(--touch-target);
      height: var(--touch-target);
      color: var(--brand);
    }
  `,
})
export class HistoryButtonStatementComponent extends HistoryButtonStatementBaseComponent {
  constructor(private readonly _print: HistoryPrintService) {
    super();
  }

  override showStatement(event?: Event): void {
    event?.stopPropagation();
    this._print.openHistoryPrintModal(null, true, () => new HistoryPrintFormMobileViewModel(), 'modal_size-l', {
      type: PrintStatementsTypeEnum.AccNumbers,
    });
  }
}
