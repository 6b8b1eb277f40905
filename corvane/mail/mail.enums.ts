/** Actions on a letter, named as by the bank. */
export enum MailActions {
  view = 'view',
  print = 'print',
  answer = 'answer',
  /** Marks the letter as read. */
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

/** What the form of a letter is opened for: the query parameter `mode` of its page. */
export enum MessageModes {
  update = 'update',
  answer = 'answer',
  copy = 'copy',
  /** A document that belongs to one currency contract. */
  arbitrary = 'arbitrary',
  currency = 'currency',
  /** A letter that withdraws an application to currency control. */
  cancel = 'cancel',
}

/** The direction of the letters of a type, as the bank's dictionary names it. */
export enum MailTypeDirectory {
  MailToBank = 'Письмо в банк',
  MailFromBank = 'Письмо из банка',
}

/** The section from which a letter was opened. */
export enum MailFromParamTypes {
  salary = 'salary',
}

export enum MailActionParamTypes {
  salary_hire = 'salary_hire',
  salary_file = 'salary_file',
  salary_card = 'salary_card',
}

/** The boxes of the letters page. These names are part of its addresses. */
export enum MessagesTypes {
  inbox = 'inbox',
  unread = 'unread',
  outbox = 'outbox',
  drafts = 'drafts',
}

/** The category of letters with registers of employees: the bank takes them from companies with a payroll contract. */
export const payroll = 'Зарплатный проект';
