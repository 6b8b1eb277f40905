import type { ConnectionPageModel } from 'corvane/salary-project/data/connection-page.model';

/** What the bank says of the salary project. */
export class SalaryProjectAboutViewModel {
  pageInfo?: ConnectionPageModel;

  initialize({ pageInfo }: { pageInfo: ConnectionPageModel }): void {
    this.pageInfo = pageInfo;
  }
}
