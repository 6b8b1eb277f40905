/** The actions for a saved payment purpose. */
export enum DescriptionActionTypes {
  create = 'create',
  create_curr = 'create_curr',
  update = 'update',
  delete = 'delete',
}
