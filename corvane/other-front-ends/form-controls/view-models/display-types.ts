/** How a field that the server describes is shown. */
export enum DisplayTypes {
  INVISIBLE = 'INVISIBLE',
  READ_ONLY = 'READ_ONLY',
  INPUT = 'INPUT',
  MANDATORY = 'MANDATORY',
}
