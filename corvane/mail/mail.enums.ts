/** What can be done with a letter, as the bank and the lists call it. */
export enum MailActions {
  view = 'view',
  print = 'print',
  answer = 'answer',
  /** The user has read it. */
  end = 'end',
  create = 'create',
  delete = 'delete',
  copy = 'copy',
  sign_and_send = 'sign_and_send',
  sign_on_client = 'sign_on_client',
  send = 'send',
  update = 'update',
  new = 'new',
  delete_sign = 'delete_sign',
}

/** What a letter's form starts from: the query `mode` of its page. */
export enum MessageModes {
  update = 'update',
  answer = 'answer',
  copy = 'copy',
  /** A document for one currency contract. */
  arbitrary = 'arbitrary',
  currency = 'currency',
  /** Withdraws an application to currency control. */
  cancel = 'cancel',
}

/** In which direction the letters of a type go, in the words of the bank's dictionary. */
export enum MailTypeDirectory {
  MailToBank = 'Письмо в банк',
  MailFromBank = 'Письмо из банка',
}

/** Which section a letter has been started from. */
export enum MailFromParamTypes {
  salary = 'salary',
}

export enum MailActionParamTypes {
  salary_hire = 'salary_hire',
  salary_file = 'salary_file',
  salary_card = 'salary_card',
}

/** The boxes of the letters page; their names stand in its addresses. */
export enum MessagesTypes {
  inbox = 'inbox',
  unread = 'unread',
  outbox = 'outbox',
  drafts = 'drafts',
}
