/*
 * Shows the filter of services for the model held in AtmsContainerService and returns to the
 * offices' page with the result. Applying, resetting and a confirmed step back all change the
 * model first and then go through `leave`, which publishes the enabled filters and navigates.
 * Without a model the page leaves at once.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { AtmMobileViewModel } from 'corvane/atm/filter/atm-mobile.view-model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { KwNavigateBarModule } from 'corvane/shared/components/navigate-bar/kw-navigate-bar.module';
import { pageAddresses } from '../page-addresses';
import { AtmServicesFilterComponent } from './atm-services-filter.component';
import { AtmsContainerService } from './atms-container.service';

/** Lets the user choose other services when no office has the chosen ones. */
@Component({
  selector: 'offices-searching',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [AtmServicesFilterComponent, KwNavigateBarModule],
  template: `
    <kw-content>
      <kw-navbar title="Отделения и банкоматы" [onBack]="close" />
      <page-content>
        @if (model) {
          <atm-services-filter [model]="model" (apply)="applySearchFilter()" (reset)="resetFilterAndBack()" />
        }
      </page-content>
    </kw-content>
  `,
})
export class OfficesSearchingPage {
  protected model?: AtmMobileViewModel;

  constructor(
    private readonly _container: AtmsContainerService,
    private readonly _modals: IModalService,
    private readonly _router: Router,
  ) {}

  /** After a reload there is no list yet, so the offices' page opens and reads it. */
  ionViewWillEnter(): void {
    this.model = this._container.getAtmsModelSync();
    if (!this.model) this.leave();
  }

  applySearchFilter(): void {
    this.model?.applySearchFilter();
    this.leave();
  }

  resetFilterAndBack(): void {
    this.model?.resetFilter();
    this.leave();
  }

  /**
   * An arrow function, because the template hands it to the bar as a plain value and a method
   * would lose `this`. If the user declines, the filters and the page stay as they are.
   */
  readonly close = (): void => {
    const question = { title: 'Изменения будут не сохранены', text: 'Вы уверены?' };
    this._modals.ask(question).subscribe((agrees) => agrees && this.resetFilterAndBack());
  };

  /**
   * Publishes before navigating, with an empty list when there is no model. The offices' page
   * replaces this one in the history.
   */
  private leave(): void {
    this._container.selectedFilters$.next(this.model?.EnabledFilters ?? []);
    void this._router.navigateByUrl(pageAddresses.offices, { replaceUrl: true });
  }
}
