import type { DocumentBaseDto } from 'corvane/document/models/document-base.model';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

export enum GeneralAgreementStatuses {
  WORK = 'Работает',
  CLOSE = 'Закрыт',
  GS_TO_CLOSE = 'Помечен к закрытию',
}

export type GeneralAgreementDto = Omit<DocumentBaseDto, 'status'> & { status?: keyof typeof GeneralAgreementStatuses };

/** The agreement under which a company exchanges currency with the bank, with the company's name. */
export class GeneralAgreementModel {
  fullName: string;
  inn: string;

  constructor(dto: GeneralAgreementDto, { FullName, INN }: OrganizationInfoModel) {
    Object.assign(this, dto);
    this.fullName = FullName;
    this.inn = INN;
  }
}
