import { Directive, ElementRef, Input, OnDestroy } from '@angular/core';
import { delay, Subscription } from 'rxjs';

import { SecurityViewModel } from './security.view-model';

/** After a wrong answer, puts the focus into the field again. */
@Directive({ selector: '[refocus]' })
export class RefocusDirective implements OnDestroy {
  private _refusals?: Subscription;

  constructor(private readonly _element: ElementRef<HTMLElement>) {}

  @Input() set refocus(form: SecurityViewModel) {
    this._refusals?.unsubscribe();
    // Waits until the field has been drawn as editable.
    this._refusals = form.OnRefused.pipe(delay(0)).subscribe(() => this._element.nativeElement.querySelector('input')?.focus());
  }

  ngOnDestroy(): void {
    this._refusals?.unsubscribe();
  }
}
