/** What the server allows for a document, and what a form does with one. */
export enum DocumentActions {
  copy = 'copy',
  create = 'create',
  delete = 'delete',
  only_save = 'only_save',
  print = 'print',
  save_and_sign = 'save_and_sign',
  save_draft = 'save_draft',
  save_template = 'save_template',
  save_template_and_sign = 'save_template_and_sign',
  send = 'send',
  show_receipt = 'show_receipt',
  sign_and_send = 'sign_and_send',
  sign_on_client = 'sign_on_client',
  sign_without_send = 'sign_without_send',
  update = 'update',
  view = 'view',
}
