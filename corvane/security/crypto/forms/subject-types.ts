/** The types of subjects for a certificate. They are sent to the server by name. */
export enum SubjectTypes {
  INDIVIDUAL,
  LEGAL_ENTITY,
  LEGAL_ENTITY_EMPLOYEE,
  INDIVIDUAL_ENTREPRENEUR,
}
