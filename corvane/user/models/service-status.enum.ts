/** Where the push service of this device stands. */
export enum ServiceStatus {
  /** A claim to connect or disconnect it is being processed. */
  IN_PROGRESS = '0',
  ON = '1',
  OFF = '2',
}
