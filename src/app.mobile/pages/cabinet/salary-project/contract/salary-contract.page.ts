/*
 * Reads the company's contracts each time the page is entered and stops waiting when it is left. A
 * subclass continues in afterLoad, which runs after every successful read.
 */
import { Directive } from '@angular/core';
import { Subscription } from 'rxjs';

import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';

/** A page that needs the company's contracts: whoever comes by an address finds them, too. */
@Directive()
export abstract class SalaryContractPage {
  Loading = true;
  hasFailed = false;

  private _reading?: Subscription;

  constructor(protected readonly _container: SalaryProjectContainerService) {}

  ionViewWillEnter(): void {
    this.load();
  }

  ionViewWillLeave(): void {
    this._reading?.unsubscribe();
  }

  load(): void {
    this.hasFailed = false;
    // Ends a read still in progress, so that its late answer can't run afterLoad a second time.
    this._reading?.unsubscribe();
    this._reading = this._container.init().subscribe({
      next: () => {
        this.Loading = false;
        this.afterLoad();
      },
      error: () => (this.hasFailed = true),
    });
  }

  protected afterLoad(): void {}
}
