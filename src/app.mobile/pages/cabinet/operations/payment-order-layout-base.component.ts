import { Directive } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';

import { RoutingState } from 'corvane/core/application/back/routing-state';

interface PaymentTab {
  address: string;
  title: string;
}

/** The frame of several payment forms, each on its own tab. */
@Directive()
export abstract class PaymentOrderLayoutBaseComponent {
  abstract readonly title: string;
  abstract readonly tabs: PaymentTab[];
  abstract readonly showNavigation: boolean;

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
    private readonly _routingState: RoutingState,
  ) {}

  /** The payment starts from nothing, so there is no page of a document or a template to go back to. */
  get isNew(): boolean {
    const { firstChild, queryParams } = this._route.snapshot;
    return !Object.keys({ ...firstChild?.params, ...queryParams }).length;
  }

  /** The longest match wins, as the address of one tab may begin with that of another. */
  get activeTab(): PaymentTab | undefined {
    const open = this.tabs.filter(({ address }) => this._router.url.startsWith(address));
    return open.sort((one, other) => other.address.length - one.address.length)[0];
  }

  /** Switching tabs isn't a step back in the history: "back" skips the former tab. */
  forgetTab(): void {
    this._routingState.clearNowUrl();
  }
}
