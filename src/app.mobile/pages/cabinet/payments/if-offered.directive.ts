import { Directive, Input, OnDestroy, TemplateRef, ViewContainerRef } from '@angular/core';
import { distinctUntilChanged, Subscription } from 'rxjs';

import { pageAddresses } from '../page-addresses';
import { PossibleStartsService } from './possible-starts.service';

/**
 * Draws a button or row that leads to a page of another feature only if the company is offered that page:
 * `<app-container-with-arrow *ifOffered="'tariffs'" (click)="choosePackage()">`. Otherwise a form would end in the bank's refusal.
 */
@Directive({ selector: '[ifOffered]' })
export class IfOfferedDirective implements OnDestroy {
  private _asking?: Subscription;

  constructor(
    private readonly _content: TemplateRef<unknown>,
    private readonly _place: ViewContainerRef,
    private readonly _starts: PossibleStartsService,
  ) {}

  @Input({ required: true }) set ifOffered(page: keyof typeof pageAddresses) {
    this._asking?.unsubscribe();
    this._asking = this._starts
      .has(pageAddresses[page])
      .pipe(distinctUntilChanged())
      .subscribe((isOffered) => {
        this._place.clear();
        if (isOffered) this._place.createEmbeddedView(this._content);
      });
  }

  ngOnDestroy(): void {
    this._asking?.unsubscribe();
  }
}
