/*
 * Gives statement buttons their shared inputs and the navigation to the statement page.
 */
import { Directive, inject, Input } from '@angular/core';
import { Router } from '@angular/router';

/** Base of the buttons that open statements. */
@Directive()
export class HistoryButtonStatementBaseComponent {
  @Input() title = 'Выписка';
  @Input() disabled?: boolean;
  @Input() options?: unknown;
  protected readonly _router = inject(Router);

  showStatement(event?: Event): void {
    // Without these two calls, a click could also trigger a handler or link around the button.
    event?.stopPropagation();
    event?.preventDefault();
    void this._router.navigate(['/cabinet/statement']);
  }
}
