import { ContragentTypes } from 'corvane/contragent/contragent-types.enum';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/** The bank names the type by its number, or by its name. */
export function isSoleProprietor({ Type = '' }: Pick<OrganizationInfoModel, 'Type'>): boolean {
  return [String(ContragentTypes.IP), ContragentTypes[ContragentTypes.IP]].includes(Type);
}
