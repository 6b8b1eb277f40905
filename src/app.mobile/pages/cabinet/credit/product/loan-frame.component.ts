import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import type { ReadingState } from 'corvane/core/http-requests/reading';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import type { RecordPage } from 'src/app.mobile/shared/record.page';

/** The frame of the pages about credits: it shows the loading, a failure, or a text when there is no such credit. */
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
  /** The page has its data and can show them. */
  @Input({ required: true, transform: booleanAttribute }) ready = false;
  /** The credit exists, but has no data for this page. */
  @Input({ transform: booleanAttribute }) empty = false;
  @Input() emptyText = '';
  @Input() failedText = 'Не удалось загрузить кредит';
}
