import { catchError, defer, EMPTY, filter, finalize, Observable } from 'rxjs';

import { OpenPage } from './open-page';

/** For screen readers, and for the look (`base.scss`): other elements that are busy draw that by themselves. */
const marks = ['aria-busy', 'data-at-work'];
const tappable = 'button, a, [role="button"], [tabindex], app-container-with-arrow';
/** What the user has tapped last. A listener on the document hears of a tap before the element itself does. */
let tapped: Element | undefined;

document.addEventListener(
  'click',
  ({ target }) => (tapped = target instanceof Element ? (target.closest(tappable) ?? undefined) : undefined),
  {
    capture: true,
  },
);

/**
 * For whatever opens at a tap, but only after an answer of the bank. Until then the tapped element shows that it is at work. If the user has
 * gone to another page meanwhile, nothing opens, and no failure is told.
 */
export function answerToTap<T>(source: Observable<T>): Observable<T> {
  return defer(() => {
    const page = new OpenPage();
    const element = tapped;
    for (const name of marks) element?.setAttribute(name, 'true');
    return source.pipe(
      filter(() => page.isHere),
      catchError((failure: unknown) => {
        if (page.isHere) throw failure;
        return EMPTY;
      }),
      finalize(() => marks.forEach((name) => element?.removeAttribute(name))),
    );
  });
}
