/** The actions for a saved cash recipient. */
export enum RecipientActionTypes {
  create = 'create',
  update = 'update',
  delete = 'delete',
}
