/*
 * Shows a restriction from the parameters of the address, without a request, so it has neither a
 * loading nor a failed state.
 */
import { ChangeDetectionStrategy, Component, OnInit } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';

import { AccountStayInfoComponent } from 'corvane/products/accounts/components/account-stay-info.component';
import { StaySummary } from 'corvane/products/accounts/components/stay-summary.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/** One restriction; all its data are in the address. */
@Component({
  selector: 'account-limitation-detail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AccountStayInfoComponent, ContainerWithShadowComponent, PageComponent],
  template: `
    <app-page title="Ограничение" [onBack]="toBack">
      <app-container-with-shadow><account-stay-info [model]="stay" /></app-container-with-shadow>
    </app-page>
  `,
})
export class AccountLimitationDetailComponent implements OnInit {
  stay: StaySummary = {};

  constructor(
    private readonly _route: ActivatedRoute,
    private readonly _router: Router,
  ) {}

  ngOnInit(): void {
    // Taken once from the snapshot: a later change of the parameters in the same instance isn't
    // followed.
    this.stay = this._route.snapshot.params;
  }

  /**
   * An arrow function, because the template passes it on as a value and a plain method would lose
   * this. With replaceUrl the list takes this page's place in the history, so going back from
   * there doesn't return here.
   */
  readonly toBack = (): void => {
    void this._router.navigate(['/cabinet/account', this._route.snapshot.params['id'], 'stays'], { replaceUrl: true });
  };
}
