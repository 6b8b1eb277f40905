/*
 * Draws a download button and, on a click, opens the print modal for statements by account
 * numbers. The disabled state and the title come from the base class, while this class supplies
 * the mobile view model.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PrintStatementsTypeEnum } from 'corvane/history/statements/print-types';
import { HistoryButtonStatementBaseComponent } from 'corvane/history/widgets/history-button-statement-base.component';
import { HistoryPrintFormMobileViewModel } from 'corvane/statement/print/history-print-form-mobile.view-model';
import { HistoryPrintService } from 'corvane/statement/print/history-print.service';
import { IconButtonComponent } from 'src/app.mobile/shared/icon-button/icon-button.component';

/** A button above the history that orders a statement of the accounts without leaving the page. */
@Component({
  selector: 'history-button-statement',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IconButtonComponent, TranslatePipe],
  template: `
    <button
      type="button"
      icon-button="download"
      [disabled]="disabled"
      [attr.aria-label]="title | translate"
      (click)="showStatement($event)"
    ></button>
  `,
})
export class HistoryButtonStatementComponent extends HistoryButtonStatementBaseComponent {
  /**
   * The service is injected here, so the constructor has to call super() itself before the field
   * is assigned.
   */
  constructor(private readonly _print: HistoryPrintService) {
    super();
  }

  override showStatement(event?: Event): void {
    // Keeps the click from also triggering handlers on the elements around the button. The event
    // is optional, so the method can be called from code too.
    event?.stopPropagation();
    // The view model is passed as a function, so it is the print service that decides when to
    // create one.
    this._print.openHistoryPrintModal(null, true, () => new HistoryPrintFormMobileViewModel(), 'modal_size-l', {
      type: PrintStatementsTypeEnum.AccNumbers,
    });
  }
}
