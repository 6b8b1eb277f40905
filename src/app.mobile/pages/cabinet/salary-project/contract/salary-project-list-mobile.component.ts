/*
 * Lists the company's contracts and opens the one that is chosen. The base class starts the
 * reading when the page is entered and ends it on leaving, and app-page receives that reading
 * together with the texts for a failed and an empty result. The rows take the contracts from the
 * container and return the chosen one to open.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Router } from '@angular/router';

import { SalaryProjectContractModel } from 'corvane/salary-project/data/salary-project-contract.model';
import { SalaryProjectContainerService } from 'corvane/salary-project/salary-project-container.service';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';
import { SalaryProjectLayoutComponent } from './salary-project-layout.component';
import { SalaryContractRowsComponent } from './salary-contract-rows.component';

/** The company's contracts. */
@Component({
  selector: 'salary-project-list',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithShadowComponent, PageComponent, SalaryContractRowsComponent],
  template: `
    <app-page
      title="Зарплатный проект"
      failedText="Не удалось загрузить договоры"
      emptyText="У компании нет зарплатных договоров"
      [of]="reading"
    >
      <app-container-with-shadow><salary-contract-rows [contracts]="contracts" (choose)="open($event)" /></app-container-with-shadow>
    </app-page>
  `,
})
export class SalaryProjectListMobileComponent extends SalaryProjectLayoutComponent {
  constructor(
    container: SalaryProjectContainerService,
    private readonly _router: Router,
  ) {
    super(container);
  }

  /**
   * Read from the container at each access, so the rows show what the latest reading has left
   * there.
   */
  get contracts(): SalaryProjectContractModel[] {
    return this._container.Contracts;
  }

  /**
   * Only the Id goes into the address; the details page makes the contract current from it.
   */
  protected open({ Id }: SalaryProjectContractModel): void {
    void this._router.navigate(['/cabinet/salary-project', Id]);
  }
}
