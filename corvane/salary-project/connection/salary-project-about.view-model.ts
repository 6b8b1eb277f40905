import type { ConnectionPageModel } from 'corvane/salary-project/data/connection-page.model';

/** The bank's description of the salary project. */
export class SalaryProjectAboutViewModel {
  pageInfo?: ConnectionPageModel;

  initialize({ pageInfo }: { pageInfo: ConnectionPageModel }): void {
    this.pageInfo = pageInfo;
  }
}
