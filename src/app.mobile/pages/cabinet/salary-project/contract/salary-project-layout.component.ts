import { Directive } from '@angular/core';
import { map } from 'rxjs';

import { Reading } from 'corvane/core/http-requests/reading';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';

/** The base of pages that need the company's contracts, which are also read when the page is opened by its address. */
@Directive()
export abstract class SalaryProjectLayoutComponent {
  /** Fixed: the lists below a contract are refreshed by themselves. */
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
