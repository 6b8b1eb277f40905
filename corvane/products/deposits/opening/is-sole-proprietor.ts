import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/** The bank sends the type as a number or as a name. */
export function isSoleProprietor({ Type = '' }: Pick<OrganizationInfoModel, 'Type'>): boolean {
  return [String(ContragentTypes.IP), ContragentTypes[ContragentTypes.IP]].includes(Type);
}
