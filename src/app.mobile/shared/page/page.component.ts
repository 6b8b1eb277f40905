import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import type { ReadingState } from 'corvane/core/http-requests/reading';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwContentMobileComponent } from 'corvane/shared/components/navigate-bar/kw-content-mobile.component';
import { NavbarMobileComponent } from 'corvane/shared/components/navigate-bar/navbar-mobile.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { SkeletonType } from 'corvane/shared/components/skeleton/skeleton-type';

/**
 * A page: its bar, which lifts above what moves under it, and the content that scrolls. With `of` the content waits for what
 * the page reads, as in `<kw-load-state>`.
 * ```html
 * <app-page title="Реквизиты" [of]="account">
 *   <button inBar …></button>
 *   @if (account.value; as account) { … }
 * </app-page>
 * ```
 */
@Component({
  selector: 'app-page',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [KwContentMobileComponent, LoadStateComponent, NavbarMobileComponent, PageContentMobileComponent],
  // Else the title is a tooltip as well.
  host: { '[attr.title]': 'null' },
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="title" [urlBack]="urlBack" [showBack]="showBack" [isForm]="isForm" [onBack]="onBack">
        <ng-content select="[inBar]" />
      </kw-navbar>
      <page-content>
        <kw-load-state
          [of]="of"
          [skeleton]="skeleton"
          [failedText]="failedText"
          [empty]="empty"
          [emptyIcon]="emptyIcon"
          [emptyText]="emptyText"
        >
          <ng-content />
          <ng-content select="[whenEmpty]" ngProjectAs="[whenEmpty]" />
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styles: `
    :host {
      display: contents;
    }
  `,
})
export class PageComponent {
  @Input() title = '';
  /** Where "back" goes instead of the previous page. */
  @Input() urlBack?: string;
  @Input({ transform: booleanAttribute }) showBack = true;
  /** Going back first asks whether to drop the entered data. */
  @Input({ transform: booleanAttribute }) isForm = false;
  /** The page goes back in a way of its own. */
  @Input() onBack?: () => void;

  @Input() of?: ReadingState;
  @Input() skeleton: keyof typeof SkeletonType = 'claimItem';
  @Input() failedText = '';
  /** There is an answer, but nothing in it to show. */
  @Input({ transform: booleanAttribute }) empty = false;
  @Input() emptyIcon = 'list';
  @Input() emptyText = 'Здесь пока ничего нет';
}
