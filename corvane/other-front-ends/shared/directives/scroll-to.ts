import { Directive, Input } from '@angular/core';

import { smoothScrollTo } from 'corvane/core/utils/dom.utils';

/** A tap scrolls to another element of the page. */
@Directive({ selector: '[scrollTo]', host: { '(click)': 'scroll()' } })
export class ScrollTo {
  @Input() scrollTo?: Element | null;

  protected scroll(): void {
    smoothScrollTo(this.scrollTo);
  }
}
