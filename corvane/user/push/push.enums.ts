/** Whether a device can get the bank's push notices. */
export enum PushStatus {
  /** It has them already, or can't. */
  NOT_AVAILABLE = '0',
  /** Another device has them, whose place it may take. */
  ANOTHER_DEVICE_FOUND = '1',
  AVAILABLE = '2',
}

/** What a claim wants of the push service. */
export enum SetService {
  ON = '1',
  OFF = '0',
}
