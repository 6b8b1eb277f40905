/*
 * Measures the layer again on the window events `keyboardWillShow` and `keyboardWillHide`, in
 * addition to the measurement that its base class starts in `complete`. Listening begins in the
 * constructor and ends with the component.
 */
import { ChangeDetectionStrategy, Component, OnDestroy } from '@angular/core';
import { fromEvent, merge, Subject, takeUntil } from 'rxjs';

import { OpenLayerDirective } from 'corvane/core/modals/layers/open-layer.directive';
import { OverPageDirective } from 'corvane/core/modals/layers/over-page.directive';
import { getFadeInAnimation, getOnlyFadeInAnimation } from 'corvane/shared/animations/animations';
import { ModalLayerMobileComponent } from './modal-layer-mobile.component';

/** A layer for text input. It adapts its size whenever the phone's keyboard opens or closes. */
@Component({
  selector: 'modal-layer-for-keyboard',
  changeDetection: ChangeDetectionStrategy.Eager,
  hostDirectives: [OverPageDirective],
  imports: [OpenLayerDirective],
  animations: [getFadeInAnimation(), getOnlyFadeInAnimation()],
  templateUrl: './modal-layer-mobile.component.html',
  styleUrl: './modal-layer.scss',
})
export class ModalLayerForKeyboardMobileComponent extends ModalLayerMobileComponent implements OnDestroy {
  private readonly _stop = new Subject<void>();

  constructor() {
    super();
    // `true` lets the measurement go ahead even while `visible` is false; the wait inside
    // `recalculateHeight` still applies.
    merge(fromEvent(window, 'keyboardWillShow'), fromEvent(window, 'keyboardWillHide'))
      .pipe(takeUntil(this._stop))
      .subscribe(() => this.recalculateHeight(true));
  }

  override ngOnDestroy(): void {
    // `window` outlives the layer, so its listeners must be released here. The base class then
    // cancels measurements that are still waiting.
    this._stop.next();
    super.ngOnDestroy();
  }
}
