/*
 * Shows the list of payees and keeps it fresh while the page lives. Reading fetches the list
 * through the service and hands it to the view model. A change reported by the service leads to a
 * refresh, and pulling the page down drops the kept list. Both the subscription and the model's
 * own have to be ended with the component.
 */
import { ChangeDetectionStrategy, Component, OnDestroy, OnInit } from '@angular/core';
import { Router } from '@angular/router';
import type { RefresherCustomEvent } from '@ionic/angular';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, Subscription } from 'rxjs';

import { BeneficiaryListViewModel } from 'corvane/beneficiary/beneficiary-list.view-model';
import { BeneficiaryService } from 'corvane/beneficiary/beneficiary.service';
import { Reading } from 'corvane/core/http-requests/reading';
import { BeneficiaryModel } from 'corvane/dictionary/beneficiary.model';
import { SearchFormControlComponent } from 'corvane/form-controls/components/text/search-form-control.component';
import { CustomButtonComponent } from 'corvane/mobile/custom-button/custom-button.component';
import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { LoadStateComponent } from 'corvane/shared/components/load-state/load-state.component';
import { ContragentNameFormatDirective } from 'corvane/shared/directives/contragent-name-format.directive';
import { pageAddresses } from 'src/app.mobile/pages/cabinet/page-addresses';
import { MoreRowsComponent } from 'src/app.mobile/shared/list-end/more-rows.component';

/** The company's payees abroad. */
@Component({
  selector: 'beneficiaries-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [
    ContainerWithArrowComponent,
    ContainerWithShadowComponent,
    ContragentNameFormatDirective,
    CustomButtonComponent,
    LoadStateComponent,
    MoreRowsComponent,
    SearchFormControlComponent,
    TranslatePipe,
  ],
  templateUrl: './beneficiaries-list.component.html',
  styles: `
    :host {
      display: grid;
      gap: var(--space-3);
    }

    div {
      overflow-wrap: anywhere;
    }
  `,
})
export class BeneficiariesListComponent implements OnInit, OnDestroy {
  readonly Model = new BeneficiaryListViewModel();
  /**
   * The service is reached inside a function, which is called only after the constructor has set
   * it; each list that arrives goes through the model.
   */
  readonly list = new Reading(() => this._beneficiaries.getBeneficiaryList(), { show: (list) => this.Model.initialize(list) });

  private _changes?: Subscription;

  constructor(
    private readonly _beneficiaries: BeneficiaryService,
    private readonly _router: Router,
  ) {}

  ngOnInit(): void {
    // Only true passes the filter, so resetting the flag below doesn't set off another refresh.
    this._changes = this._beneficiaries.isBeneficiaryChange$.pipe(filter(Boolean)).subscribe(() => {
      // Reset before the refresh: a flag left at true could be taken for a new change by a later
      // subscriber.
      this._beneficiaries.setBeneficiaryChange(false);
      this.list.refresh();
    });
    // The first reading starts after the subscription, so a change reported meanwhile isn't
    // missed.
    this.list.read();
  }

  ngOnDestroy(): void {
    // The subscription is missing if the component is destroyed before ngOnInit has run.
    this._changes?.unsubscribe();
    this.Model.unsubscribeFromChanges();
  }

  /** Drops the kept list, which makes it be read again. */
  doRefresh(event: RefresherCustomEvent): void {
    // Nothing is read here directly; the new reading follows from the dropped list.
    this._beneficiaries.setBeneficiaryListChange();
    // Ends the pull gesture at once, without waiting for the new list, so a slow or failed reading
    // can't leave its spinner turning.
    void event.target.complete();
  }

  getInfo({ Id }: BeneficiaryModel): void {
    // Passed as separate parts, so the router encodes the Id as one segment: 7 gives
    // /cabinet/contragents/7/beneficiary-detail.
    void this._router.navigate(['/cabinet/contragents', Id, 'beneficiary-detail']);
  }

  createBeneficiar(): void {
    void this._router.navigateByUrl(pageAddresses.newBeneficiary);
  }
}
