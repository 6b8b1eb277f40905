import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import type { ReadingState } from 'corvane/core/http-requests/reading';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import type { RecordPage } from 'src/app.mobile/shared/record.page';

/** Around what a page tells of a credit: the wait, the failure, and a word when there is no such credit. */
@Component({
  selector: 'loan-frame',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoadStateComponent, PageContentMobileComponent],
  template: `
    <page-content>
      <kw-load-state
        [failedText]="failedText"
        [of]="page.reading"
        [loading]="!ready && !page.isGone"
        [empty]="empty"
        [emptyText]="page.isGone ? 'Этого кредита у компании больше нет' : emptyText"
      >
        <ng-content />
      </kw-load-state>
    </page-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class LoanFrameComponent {
  @Input({ required: true }) page!: Pick<RecordPage<unknown>, 'isGone'> & { reading: ReadingState };
  /** The page has what it shows. */
  @Input({ required: true, transform: booleanAttribute }) ready = false;
  /** There is a credit, but nothing to tell of it. */
  @Input({ transform: booleanAttribute }) empty = false;
  @Input() emptyText = '';
  @Input() failedText = 'Не удалось загрузить кредит';
}
