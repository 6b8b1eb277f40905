/** How far the user's confirmation in the application has come. */
export enum TransactionStateTypes {
  created = 'created',
  /** The application has been told. */
  pushSent = 'pushSent',
  confirmed = 'confirmed',
  declined = 'declined',
}

/** With or without the application's connection to the bank. */
export enum PayControlConfirmationTypes {
  online = 'online',
  offline = 'offline',
}

export interface TransactionState {
  State: TransactionStateTypes;
  /** Why the user declined. */
  StateDescription?: string;
}
