import { Directive } from '@angular/core';
import { map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';

/** A page that needs the company's contracts: whoever comes by an address finds them, too. */
@Directive()
export abstract class SalaryProjectLayoutComponent {
  /** Fixed: what the page lists below a contract has news of its own. */
  readonly reading = new Reading(() => this._container.init().pipe(map(() => this._container.Contracts)), {
    isFixed: true,
    show: () => this.afterLoad(),
  });

  constructor(protected readonly _container: SalaryProjectContainerService) {}

  ionViewWillEnter(): void {
    this.reading.resume();
  }

  ionViewWillLeave(): void {
    this.reading.end();
  }

  protected afterLoad(): void {}
}
