import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';

/** What the frame asks of its page: every `LoanPage` has it. */
interface LoanState {
  failureText: string;
  isGone: boolean;
  isKnown: boolean;
  goneText: string;
  read(): void;
}

/** Around what a page tells of a credit: the wait, the failure, and a word when there is no such credit. */
@Component({
  selector: 'loan-frame',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [LoadStateComponent, PageContentMobileComponent],
  template: `
    <page-content>
      <kw-load-state
        [loading]="!page.isKnown || (!ready && !page.isGone)"
        [failed]="!!page.failureText"
        [failedText]="page.failureText"
        [empty]="page.isGone || empty"
        [emptyText]="page.isGone ? page.goneText : emptyText"
        (retry)="page.read()"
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
  @Input({ required: true }) page!: LoanState;
  /** The page has what it shows. */
  @Input({ required: true, transform: booleanAttribute }) ready = false;
  /** There is a credit, but nothing to tell of it. */
  @Input({ transform: booleanAttribute }) empty = false;
  @Input() emptyText = '';
}
