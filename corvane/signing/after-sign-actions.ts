/** What the server does with a document as soon as it is signed. */
export enum AfterSignActions {
  SEND = 'send',
}
