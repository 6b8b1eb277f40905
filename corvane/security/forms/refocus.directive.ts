import { Directive, ElementRef, Input, OnDestroy } from '@angular/core';
import { delay, Subscription } from 'rxjs';

import { SecurityViewModel } from './security.view-model';

/** After a refused answer the user can type the next one at once. */
@Directive({ selector: '[refocus]' })
export class RefocusDirective implements OnDestroy {
  private _refusals?: Subscription;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  @Input() set refocus(form: SecurityViewModel) {
    this._refusals?.unsubscribe();
    // The field has to be drawn as open first.
    this._refusals = form.OnRefused.pipe(delay(0)).subscribe(() => this._element.nativeElement.querySelector('input')?.focus());
  }

  ngOnDestroy(): void {
    this._refusals?.unsubscribe();
  }
}
