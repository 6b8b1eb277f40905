/** How far the user's confirmation in the application has come. */
export enum TransactionStateTypes {
  created = 'created',
  /** The application has been sent its push. */
  pushSent = 'pushSent',
  confirmed = 'confirmed',
  declined = 'declined',
}

/** Whether the application confirms over the network or shows a password that the user types. */
export enum PayControlConfirmationTypes {
  online = 'online',
  offline = 'offline',
}

export interface TransactionState {
  State: TransactionStateTypes;
  /** Why the user declined. */
  StateDescription?: string;
}
