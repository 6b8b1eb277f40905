import { EndPoints } from 'corvane/app/app.end-points';

export class DocumentEndPoints {
  get ClaimEmployeeInfoForVirtualCard(): string {
    return `${EndPoints.ClientRestPath}velmora/open_card_request/employee`;
  }

  get ClaimElectronicCheckbookEmployees(): string {
    return `${EndPoints.ClientRestPath}velmora/electronic_checkbook_order/employees`;
  }
}

export class DocumentModuleOptions {
  static readonly Instance = new DocumentModuleOptions();

  readonly EndPoints = new DocumentEndPoints();
}
