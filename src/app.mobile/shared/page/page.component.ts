import { booleanAttribute, ChangeDetectionStrategy, Component, Input } from '@angular/core';

import type { KeptForm } from 'corvane/core/application/back/drafts';
import { FormWithChoices, NoteChoicesDirective } from 'corvane/core/forms/base/note-choices.directive';
import type { ReadingState } from 'corvane/core/http-requests/reading';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { KwContentMobileComponent } from 'corvane/shared/components/navigate-bar/kw-content-mobile.component';
import { NavbarMobileComponent } from 'corvane/shared/components/navigate-bar/navbar-mobile.component';
import { PageContentMobileComponent } from 'corvane/shared/components/navigate-bar/page-content-mobile.component';
import { SkeletonType } from 'corvane/shared/components/skeleton/skeleton-type';

/**
 * A page: a bar, which gets a shadow when the content scrolls under it, and the scrolling content. With `of` the content is shown
 * when the reading is done, as in `<kw-load-state>`.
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
  imports: [KwContentMobileComponent, LoadStateComponent, NavbarMobileComponent, NoteChoicesDirective, PageContentMobileComponent],
  // Otherwise the browser would also show the title as a tooltip.
  host: { '[attr.title]': 'null' },
  template: `
    <kw-content (scroll)="bar.ionScrollCallback($event)">
      <kw-navbar #bar [title]="title" [urlBack]="urlBack" [showBack]="showBack" [onBack]="onBack" [isForm]="isForm">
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
          <!-- While the form is being saved or signed, it can't be changed. -->
          <div class="content" [noteChoices]="form" [inert]="!!form?.isUnderWay"><ng-content /></div>
          <ng-content select="[whenEmpty]" ngProjectAs="[whenEmpty]" />
        </kw-load-state>
      </page-content>
    </kw-content>
  `,
  styles: `
    :host,
    .content {
      display: contents;
    }
  `,
})
export class PageComponent {
  @Input() title = '';
  /** The page that "back" opens instead of the previous one. */
  @Input() urlBack?: string;
  @Input({ transform: booleanAttribute }) showBack = true;
  /** Replaces the usual way back. */
  @Input() onBack?: () => void;

  @Input() of?: ReadingState;
  @Input() skeleton: keyof typeof SkeletonType = 'claimItem';
  @Input() failedText = '';
  /** The page's form, if the page is based on `FormKeeper`. */
  @Input() form?: FormWithChoices & KeptForm;

  /**
   * The page has a small form that isn't kept anywhere, such as one with a code or a password: whoever leaves the page is asked first. The
   * class `ng-dirty` marks what would be lost, also beside the fields.
   */
  @Input({ transform: booleanAttribute }) isForm = false;

  /** The answer has come, but contains nothing to show. */
  @Input({ transform: booleanAttribute }) empty = false;
  @Input() emptyIcon = 'list';
  @Input() emptyText = 'Здесь пока ничего нет';
}
