import { assertArray } from 'corvane/core/utils/array.utils';
import { DocumentActions } from 'corvane/document/core/document-actions.enum';
import { DocumentModules } from 'corvane/document/core/document-modules.enum';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { DocumentBaseModel } from 'corvane/document/models/document-base.model';
import { PackageActions, ServicePackageRequestDto } from './service-package-request.dto';

/** A request to connect, change or leave the package of an account. */
export class ServicePackageRequestModel extends DocumentBaseModel {
  AccId = '';
  Mode?: PackageActions;
  ServicePackageIdOld?: string;
  ServicePackageIdNew?: string | number;
  /** The ids of the options ordered with the package. */
  OptionIds: string[] = [];

  constructor() {
    super(DocumentModules.rozuvoz, DocumentTypes.service_package_request);
    this.Title = 'Заявка на смену пакета услуг';
    // The form starts from a package, so it can't copy or change a former request.
    this.offActions = [DocumentActions.copy, DocumentActions.update];
  }

  override fromDto(dto: object): void {
    super.fromDto(dto);
    const { accId, actionChoice, options, servicePackageIdNew, servicePackageIdOld } = dto as Partial<ServicePackageRequestDto>;
    this.AccId = String(accId ?? '');
    this.Mode = actionChoice === undefined ? undefined : Number(actionChoice);
    this.ServicePackageIdOld = servicePackageIdOld;
    this.ServicePackageIdNew = servicePackageIdNew;
    this.OptionIds = assertArray(options).map(({ serviceOptionIdNew }) => String(serviceOptionIdNew));
  }
}
