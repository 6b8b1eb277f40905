/** The place of a key container. */
export enum PseType {
  File = 'File',
  IKey = 'IKey',
  EToken = 'EToken',
}

/** A key container that the user adds to a library. */
export class PseModel {
  PsePath = '';
  /** An existing container is imported instead of creating a new one. */
  PseExists = false;
}
