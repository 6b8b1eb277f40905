/** For whom a certificate can be requested. The server takes the name. */
export enum SubjectTypes {
  INDIVIDUAL,
  LEGAL_ENTITY,
  LEGAL_ENTITY_EMPLOYEE,
  INDIVIDUAL_ENTREPRENEUR,
}
