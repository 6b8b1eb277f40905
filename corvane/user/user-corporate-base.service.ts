import { BehaviorSubject, Observable } from 'rxjs';

import { OperationFunctionResultModel } from 'corvane/core/http-requests/models/operation-function-result.model';
import { CompanyModel } from './models/company.model';
import { DocSettingsDto } from './models/doc-settings-services-ul';
import { EmployeeFullInfoForVirtualCard } from './models/employee-full-info-for-virtual-card';
import { EmployeeInfoForElectronicCheckbookModel } from './models/employee-info-for-electronic-checkbook.model';
import { EmployeeInfoForVirtualCard } from './models/employee-info-for-virtual-card';
import { EmployeeInfoModel } from './models/employee-info.model';
import { OrganizationInfoModel } from './models/organization-info.model';

/** The user and the company for which they work. The application binds this to its one user service. */
export abstract class UserCorporateBaseService {
  abstract Organization?: OrganizationInfoModel;
  abstract Employee?: EmployeeInfoModel;
  abstract Companies: CompanyModel[];
  abstract VisiredCompanies: CompanyModel[];
  abstract readonly userOrganization$: BehaviorSubject<OrganizationInfoModel | null>;

  abstract getOrganization(reset?: boolean): Observable<OrganizationInfoModel>;
  abstract getEmployee(doNotCache?: boolean, updateCache?: boolean): Observable<EmployeeInfoModel>;
  abstract getCompanies(reset?: boolean, getDesign?: boolean): Observable<CompanyModel[]>;
  abstract getAllCompanies(reset?: boolean): Observable<CompanyModel[]>;
  abstract getActiveCompany(): Observable<CompanyModel | undefined>;
  abstract changeCompany(id: string): Observable<unknown>;
  abstract getDocSettings(resource?: string): Observable<DocSettingsDto>;
  abstract getEmployeeInfoForVirtualCard(employee: EmployeeInfoForVirtualCard): Observable<EmployeeFullInfoForVirtualCard | null>;
  abstract getEmployeesNameWithSignCode(): Observable<EmployeeInfoForVirtualCard[]>;
  abstract getEmployeesForElectronicCheckbook(): Observable<EmployeeInfoForElectronicCheckbookModel[]>;
  abstract postChangeContactRko(body: object): Observable<OperationFunctionResultModel>;
}
