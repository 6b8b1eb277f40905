/** Residency of an organisation, as the server writes it. */
export enum OrganizationType {
  resident = '1',
  notResident = '0',
}
