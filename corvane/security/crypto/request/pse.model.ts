/** Where a key container lies. */
export enum PseType {
  File = 'File',
  IKey = 'IKey',
  EToken = 'EToken',
}

/** A key container that the user adds to a library. */
export class PseModel {
  PsePath = '';
  /** The container is there and is imported; else a new one is made. */
  PseExists = false;
}
