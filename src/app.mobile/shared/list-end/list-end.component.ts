/*
 * Shows one of three states below a list: a message with a retry button after an error, otherwise
 * a button for more rows if there are any, otherwise nothing. A retry is called on the list
 * itself, while loading more is left to the parent through an event.
 */
import { ChangeDetectionStrategy, Component, EventEmitter, Input, Output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

import { PagedList } from 'corvane/core/lists/paged-list';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';

/** Stands below the rows of a list that is read page by page: loads the next page, and tries again after a failure. */
@Component({
  selector: 'app-list-end',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [CustomButtonComponent, TranslatePipe],
  template: `
    @if (list.Error) {
      <p role="alert">{{ failedText | translate }}</p>
      <app-custom-button type="secondary" (click)="list.retry()">{{ 'Повторить' | translate }}</app-custom-button>
    } @else if (list.HasMore) {
      <app-custom-button type="secondary" [loading]="list.Loading" (click)="more.emit()">{{ moreText | translate }}</app-custom-button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    p {
      margin: var(--space-4) 0 0;
    }

    app-custom-button {
      margin-top: var(--space-4);
    }
  `,
})
export class ListEndComponent {
  /**
   * Narrowed to the members that the template uses. An `Error` hides the button for more rows even
   * while `HasMore` is true.
   */
  @Input({ required: true }) list!: Pick<PagedList<unknown>, 'Error' | 'HasMore' | 'Loading' | 'retry'>;
  @Input({ required: true }) failedText!: string;
  @Input() moreText = 'Загрузить ещё';
  @Output() readonly more = new EventEmitter<void>();
}
