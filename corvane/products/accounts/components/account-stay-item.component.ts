/*
 * Shows one restriction as a link without its reason and opens its page on a click. The
 * restriction itself is put into the shared container service, and the address carries just the
 * account number.
 */
import { ChangeDetectionStrategy, Component, Input } from '@angular/core';
import { Router } from '@angular/router';

import { AccountStayModel } from 'corvane/products/core/models/account-stay.model';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { AccountStaysContainerService } from '../account-stays-container.service';
import { StaySummaryComponent } from './stay-summary.component';

/** A restriction in a list. Its page gets it from the container service. */
@Component({
  selector: 'account-stay-item',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, StaySummaryComponent],
  template: `
    <app-container-with-arrow (click)="directToInfoPage($event)">
      <stay-summary [stay]="model" [withReason]="false" />
    </app-container-with-arrow>
  `,
})
export class AccountStayItemComponent {
  @Input({ required: true }) model!: AccountStayModel;

  constructor(
    private readonly _container: AccountStaysContainerService,
    private readonly _router: Router,
  ) {}

  directToInfoPage(event: Event): void {
    event.preventDefault();
    // The list can sit inside an accordion, as in `AccountStaysTabComponent`; the click must not
    // bubble up to the elements around this item.
    event.stopPropagation();
    this._container.init();
    // Stored after `init` and before the navigation, so the restriction is already in the
    // container when the page opens.
    this._container.setModel('currentStayItem', this.model);
    void this._router.navigate(['/cabinet/account', this.model.AccountNumber, 'stay-info']);
  }
}
