/** What a user can do with a saved cash recipient. */
export enum RecipientActionTypes {
  create = 'create',
  update = 'update',
  delete = 'delete',
}
