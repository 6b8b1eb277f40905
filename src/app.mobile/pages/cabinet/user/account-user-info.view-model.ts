import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/** The data by which the user recognises an organisation. */
export class AccountUserInfoViewModel {
  readonly Inn: string;
  readonly Name: string;
  readonly LegalAddress: string;

  constructor(organization?: Partial<OrganizationInfoModel> | null) {
    this.Inn = organization?.INN ?? '';
    this.Name = organization?.FullName ?? '';
    this.LegalAddress = organization?.LawAddress ?? '';
  }
}
