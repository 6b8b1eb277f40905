import { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/** The company's details that are shown with the requisites of its account. */
export class AccountUserInfoViewModel {
  readonly Inn: string;
  readonly Name: string;
  readonly LegalAddress: string;

  constructor(organization?: OrganizationInfoModel | null) {
    this.Inn = organization?.INN ?? '';
    this.Name = organization?.FullName ?? '';
    this.LegalAddress = organization?.LawAddress ?? '';
  }
}
